namespace Lampway;

public enum SoundType { ATTACK, ATTACK_RANGE, SKILL0, SKILL1, SKILL2, SKILL3, TAKEDAMAGE, DIE, VOICE_HERO, MOVE, REVIVE, LEVEL_UP }

/// <summary>One thing that a hero does, and what it may sound like.</summary>
public class HeroCue : HeroSound
{
    public SoundType on;

    /// <summary>He doesn't interrupt whoever speaks.</summary>
    public bool isSpoken;
}

/// <summary>What a hero sounds like. Several cues for one deed are heard together, as his cry and his fall.</summary>
public class BaseHeroSoundModule : Component
{
    public List<HeroCue> cues = [];

    int _lastAnswer;

    /// <param name="index">Which of each cue's clips; left out, any.</param>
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

    /// <summary>Says that he has heard an order, with each of his answers in turn.</summary>
    public void Answer()
    {
        if (cues.Find(static cue => cue.on == SoundType.VOICE_HERO) is { Audios: [_, ..] answers })
            PlaySound(SoundType.VOICE_HERO, _lastAnswer = (_lastAnswer + 1) % answers.Length);
    }
}
