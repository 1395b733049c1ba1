namespace Lampway;

/// <summary>Shows every sound as a button, grouped by folder. Music and background sounds repeat, and only one of them plays at a time.</summary>
public class SoundsPage : Component
{
    public Node folder = null!, button = null!;

    /// <summary>The parent of the groups of buttons: one group for each folder of sounds.</summary>
    public Node shelf = null!;
    public Speaker speaker = null!;

    public override void Created()
    {
        foreach (var clips in SoundClip.All(World.Content.Files).Values.OrderBy(clip => clip.Kind).GroupBy(clip => clip.Name.Split('/')[0]))
        {
            var group = folder.Copy(shelf);
            group.GetBelow<Text>()!.text = group.Name = clips.Key;
            foreach (var clip in clips)
                AddButton(clip, group.Child("buttons")!);
        }
    }

    void AddButton(SoundClip clip, Node parent)
    {
        var made = button.Copy(parent);
        made.GetBelow<Text>()!.text = made.Name = Path.GetFileName(clip.Name);
        made.Get<Button>()!.sound = null;
        made.Get<Button>()!.onClick += () => Play(clip);
    }

    void Play(SoundClip clip)
    {
        if (clip.Kind is not (SoundKind.Tune or SoundKind.Air))
        {
            speaker.PlayOnce(clip);
            return;
        }

        speaker.clip = speaker.clip == clip && speaker.IsPlaying ? null : clip;
        speaker.Play();
    }
}
