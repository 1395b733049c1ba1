/*
 * Hashes bytes in memory in one go and keeps nothing between calls. HashData starts from eight
 * words of state, passes every full block of 64 bytes to Add, then one or two padded blocks made
 * from what is left, and writes the state out as 32 bytes. Add changes the state in place, so the
 * blocks must come in the order of the data.
 */
using System.Buffers.Binary;

namespace Lampway;

/// <summary>Calculates SHA-256 hashes. On Linux, the framework's own method ends the game if it finds no version of OpenSSL that it knows.</summary>
public static class Sha256
{
    const int BlockLength = 64, LengthBytes = 8;
    const byte End = 0x80;

    static ReadOnlySpan<uint> First =>
    [
        0x6a09e667, 0xbb67ae85, 0x3c6ef372, 0xa54ff53a, 0x510e527f, 0x9b05688c, 0x1f83d9ab, 0x5be0cd19,
    ];

    static ReadOnlySpan<uint> Rounds =>
    [
        0x428a2f98, 0x71374491, 0xb5c0fbcf, 0xe9b5dba5, 0x3956c25b, 0x59f111f1, 0x923f82a4, 0xab1c5ed5,
        0xd807aa98, 0x12835b01, 0x243185be, 0x550c7dc3, 0x72be5d74, 0x80deb1fe, 0x9bdc06a7, 0xc19bf174,
        0xe49b69c1, 0xefbe4786, 0x0fc19dc6, 0x240ca1cc, 0x2de92c6f, 0x4a7484aa, 0x5cb0a9dc, 0x76f988da,
        0x983e5152, 0xa831c66d, 0xb00327c8, 0xbf597fc7, 0xc6e00bf3, 0xd5a79147, 0x06ca6351, 0x14292967,
        0x27b70a85, 0x2e1b2138, 0x4d2c6dfc, 0x53380d13, 0x650a7354, 0x766a0abb, 0x81c2c92e, 0x92722c85,
        0xa2bfe8a1, 0xa81a664b, 0xc24b8b70, 0xc76c51a3, 0xd192e819, 0xd6990624, 0xf40e3585, 0x106aa070,
        0x19a4c116, 0x1e376c08, 0x2748774c, 0x34b0bcb5, 0x391c0cb3, 0x4ed8aa4a, 0x5b9cca4f, 0x682e6ff3,
        0x748f82ee, 0x78a5636f, 0x84c87814, 0x8cc70208, 0x90befffa, 0xa4506ceb, 0xbef9a3f7, 0xc67178f2,
    ];

    public static byte[] HashData(ReadOnlySpan<byte> data)
    {
        uint[] state = [.. First];
        var rest = data;
        for (; rest.Length >= BlockLength; rest = rest[BlockLength..])
            Add(rest[..BlockLength], state);

        // The last block ends with the data's length in bits. If there isn't enough room, another block is added.
        Span<byte> last = stackalloc byte[rest.Length + 1 + LengthBytes > BlockLength ? 2 * BlockLength : BlockLength];
        // The bytes between the end mark and the length must be zero. With 55 bytes left, one
        // block is just enough (55 + 1 + 8 = 64); 56 need two.
        last.Clear();
        rest.CopyTo(last);
        last[rest.Length] = End;
        // As an int, the number of bits would overflow from 268,435,456 bytes on.
        BinaryPrimitives.WriteInt64BigEndian(last[^LengthBytes..], data.Length * 8L);
        for (var i = 0; i < last.Length; i += BlockLength)
            Add(last.Slice(i, BlockLength), state);

        var hash = new byte[state.Length * sizeof(uint)];
        for (var i = 0; i < state.Length; i++)
            BinaryPrimitives.WriteUInt32BigEndian(hash.AsSpan(i * sizeof(uint)), state[i]);
        return hash;
    }

    static void Add(ReadOnlySpan<byte> block, uint[] state)
    {
        Span<uint> words = stackalloc uint[Rounds.Length];
        // The first 16 words are the block itself, read as big-endian. Each later one needs those
        // 16, 15, 7 and 2 places before it, so they must be filled in rising order.
        for (var i = 0; i < words.Length; i++)
            words[i] = i < 16 ? BinaryPrimitives.ReadUInt32BigEndian(block[(i * sizeof(uint))..])
                : words[i - 16] + Mix(words[i - 15], 7, 18, words[i - 15] >> 3) + words[i - 7] + Mix(words[i - 2], 17, 19, words[i - 2] >> 10);

        var a = state[0];
        var b = state[1];
        var c = state[2];
        var d = state[3];
        var e = state[4];
        var f = state[5];
        var g = state[6];
        var h = state[7];
        // The right side of the tuple is evaluated before anything is assigned, so each word moves
        // on with its old value. Sums must wrap around at 32 bits.
        for (var i = 0; i < words.Length; i++)
        {
            var one = h + Mix(e, 6, 11, BitOperations.RotateRight(e, 25)) + ((e & f) ^ (~e & g)) + Rounds[i] + words[i];
            var two = Mix(a, 2, 13, BitOperations.RotateRight(a, 22)) + ((a & b) ^ (a & c) ^ (b & c));
            (a, b, c, d, e, f, g, h) = (one + two, a, b, c, d + one, e, f, g);
        }
        uint[] sums = [a, b, c, d, e, f, g, h];
        // Adding to the state from before this block makes the hash depend on all earlier blocks
        // too.
        for (var i = 0; i < state.Length; i++)
            state[i] += sums[i];
    }

    static uint Mix(uint word, int first, int second, uint third) => BitOperations.RotateRight(word, first) ^ BitOperations.RotateRight(word, second) ^ third;
}
