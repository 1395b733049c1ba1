/*
 * Compares Sha256 with the framework's SHA256 for every length from 0 to 200 bytes, which passes
 * the edges of the 64-byte blocks and their padding several times.
 */
using System.Security.Cryptography;

namespace Lampway.Tests;

public class Sha256Tests
{
    [Test]
    public void It_agrees_with_the_frameworks_at_every_length_of_the_last_block()
    {
        var data = new byte[200];
        new Random(1).NextBytes(data);
        for (var length = 0; length <= data.Length; length++)
            Assert.That(Sha256.HashData(data.AsSpan(0, length)), Is.EqualTo(SHA256.HashData(data.AsSpan(0, length))), $"{length} bytes");
    }
}
