namespace Lampway;

public enum SoundType { ATTACK, ATTACK_RANGE, SKILL0, SKILL1, SKILL2, SKILL3, TAKEDAMAGE, DIE, VOICE_HERO, MOVE, REVIVE, LEVEL_UP }

/// <summary>One thing that a hero does, and what it may sound like.</summary>
public class HeroCue : HeroSound
{
    public SoundType on;
}

/// <summary>What a hero sounds like. Several cues for one deed are heard together, as his cry and his fall.</summary>
public class BaseHeroSoundModule : Component
{
    public List<HeroCue> cues = [];

    int _indexVoice;

    /// <param name="index">Which of each cue's clips; left out, any. His answers to orders take turns instead.</param>
    public void PlaySound(SoundType type, int index = -1)
    {
        if (SoundManager.IsNull)
            return;

        foreach (var cue in cues)
        {
            if (cue.on != type)
                continue;

            if (type != SoundType.VOICE_HERO)
            {
                SoundManager.Instance.PlaySound(cue.GetClip(index));
                continue;
            }
            _indexVoice = (_indexVoice + 1) % Math.Max(cue.Audios.Length, 1);
            SoundManager.Instance.PlayVoiceSound(cue.GetClip(_indexVoice));
        }
    }
}
