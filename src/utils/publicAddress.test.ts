/*
 * Holds two functions to tables of addresses written by strangers: what leads out into the web
 * comes back in its normal form, and what leads to the device or its network comes back as
 * undefined. Pictures have a table of their own, since paths, files and blobs are allowed there
 * and a refusal is an empty data address.
 */
import { expect, test } from 'vitest'
import { LOCAL_BACKEND } from '../core/config'
import { pictureAddress, publicAddress } from './publicAddress'

test.each([
  ['https://Bakery.example/Menu?a=1', 'https://bakery.example/Menu?a=1'],
  ['http://10.example.com', 'http://10.example.com/'],
  ['http://пример.рф/путь', 'http://xn--e1afmkfd.xn--p1ai/%D0%BF%D1%83%D1%82%D1%8C'],
  ['http://8.8.8.8', 'http://8.8.8.8/'],
  ['http://172.32.0.1', 'http://172.32.0.1/'],
  ['http://[2a00:1450::1]/', 'http://[2a00:1450::1]/'],
  [`${LOCAL_BACKEND}/site/5`, `${LOCAL_BACKEND}/site/5`],
])('%s leads into the web', (address, same) => {
  // The last row passes by its origin, whatever host LOCAL_BACKEND names.
  expect(publicAddress(address)).toBe(same)
})

test.each([
  'http://localhost:1/',
  'http://LocalHost./',
  'http://router/',
  'http://printer.local',
  'http://app.localhost',
  'http://127.0.0.1',
  'http://10.0.0.1./reboot',
  'http://172.16.0.1',
  'http://192.168.1.1',
  'http://169.254.169.254/latest',
  'http://100.64.0.1',
  'http://0.0.0.0',
  'http://255.255.255.255',
  'http://2130706433',
  'http://0x7f.1',
  'http://0300.0250.1.1',
  'http://192.168.257',
  'http://１９２。168.1.1',
  'http://%31%30.0.0.1',
  'http://bakery.example@192.168.1.1',
  'http:\\\\192.168.1.1\\',
  'http://[::]',
  'http://[::1]',
  'http://[fe80::1]',
  'http://[fd00::1]',
  'http://[::ffff:192.168.1.1]',
  'http://[64:ff9b::192.168.1.1]',
  'http://[2002:c0a8:101::]',
  'ftp://bakery.example',
  'file:///etc/hosts',
  'bakery.example',
  '',
])('%s does not', address => {
  expect(publicAddress(address)).toBeUndefined()
})

test.each([
  ['https://bakery.example/cake.jpg', true],
  ['/assets/cake.png?width=20', true],
  ['file:///data/cake.jpg', true],
  ['blob:http://localhost/1', true],
  ['', true],
  ['http://192.168.1.1/reboot', false],
  [' ht\ntp://192.168.1.1/reboot', false],
  ['//192.168.1.1/reboot', false],
  ['/\\192.168.1.1/reboot', false],
])('a picture may be asked for at %j: %s', (address, may) => {
  // The parser drops the space and the line break and reads a backslash as a slash, so the last
  // three rows all name the router's host.
  expect(pictureAddress(address)).toBe(may ? address : 'data:,')
})
