namespace Lampway;

/// <summary>The sounds that go with one of a figure's animations.</summary>
public class SoundEffectData
{
    public string animName = "";
    public List<SoundFrameData> listSoundFrameData = [];

    /// <summary>Adds the sound that a row of a table describes. Not used.</summary>
    [Kept]
    public void ParseData(string[] config)
    {
        var sound = new SoundFrameData();
        sound.ParseData(config);
        listSoundFrameData.Add(sound);
    }
}

/// <summary>A sound, and the frame of an animation at which it plays.</summary>
public class SoundFrameData
{
    public const string AudioFolder = "AssetBundles/Audio/";

    public int frame;
    public string fixedFolderPath = "", fixedFileName = "";

    string? _path;

    public float Seconds => Frames.ToSeconds(frame);

    public string Path => _path ??= $"{AudioFolder}{fixedFolderPath}/{fixedFileName}";

    /// <summary>Reads a row of a table. The cells after the first one are frame, folder and file. Not used.</summary>
    [Kept]
    public void ParseData(string[] config)
    {
        frame = config[1] == "" ? 0 : int.Parse(config[1]);
        fixedFolderPath = config[2];
        fixedFileName = config[3];
        _path = null;
    }
}

/// <summary>A sound that waits until its animation has played for `time` seconds.</summary>
public readonly record struct SoundQueueAction(string animName, float time, string path);
