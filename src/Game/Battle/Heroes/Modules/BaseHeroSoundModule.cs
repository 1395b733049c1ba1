namespace Lampway;

public enum SoundType { ATTACK, ATTACK_RANGE, SKILL0, SKILL1, SKILL2, SKILL3, TAKEDAMAGE, DIE, VOICE_HERO, MOVE, REVIVE, LEVEL_UP }

/// <summary>The sounds for one thing that a hero does.</summary>
public class HeroCue : HeroSound
{
    public SoundType on;

    /// <summary>If true, the sounds aren't played while another voice is speaking.</summary>
    public bool isSpoken;
}

/// <summary>The sounds of a hero's usual actions. Several cues for one action, such as a cry and a fall, are played together.</summary>
public class BaseHeroSoundModule : Component
{
    public List<HeroCue> cues = [];

    int _lastAnswer;

    /// <param name="index">Which clip to choose from each cue. If left out, a random one.</param>
    public void PlaySound(SoundType type, int index = -1)
    {
        if (SoundManager.IsNull)
            return;

        foreach (var cue in cues)
        {
            if (cue.on != type)
                continue;

            if (cue.isSpoken)
                SoundManager.Instance.PlayVoiceSound(cue.GetClip(index));
            else
                SoundManager.Instance.PlaySound(cue.GetClip(index));
        }
    }

    /// <summary>Lets the hero answer an order, with each of his lines in turn.</summary>
    public void Answer()
    {
        if (cues.Find(static cue => cue.on == SoundType.VOICE_HERO) is { Audios: [_, ..] answers })
            PlaySound(SoundType.VOICE_HERO, _lastAnswer = (_lastAnswer + 1) % answers.Length);
    }
}
