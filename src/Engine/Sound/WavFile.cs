/*
 * Writes a 44-byte header, then the samples, through a BinaryWriter, whose little-endian order is
 * the one that WAV needs.
 */
namespace Engine;

/// <summary>Writes samples as a WAV file.</summary>
static class WavFile
{
    public static void Write(string path, short[] samples, int channels)
    {
        using var file = new BinaryWriter(File.Create(path));
        int bytes = samples.Length * sizeof(short),
            frame = channels * sizeof(short);
        file.Write("RIFF"u8);
        // The size of what follows this field: 4 for WAVE, 24 for the format chunk, 8 for the head
        // of the data chunk, then the samples.
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(AudioClip.frequency);
        file.Write(AudioClip.frequency * frame);
        file.Write((short)frame);
        file.Write((short)(8 * sizeof(short)));
        file.Write("data"u8);
        file.Write(bytes);
        foreach (short sample in samples)
            file.Write(sample);
    }
}
