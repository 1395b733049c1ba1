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

    int _lastAnswer = -1;

    /// <param name="index">Which of each cue's clips; left out, any.</param>
    public void PlaySound(SoundType type, int index = -1)
    {
        if (SoundManager.IsNull)
            return;

        foreach (var cue in cues)
        {
            if (cue.on == type)
                SoundManager.Instance.PlaySound(cue.GetClip(index));
        }
    }

    /// <summary>Says that he has heard an order. Who is sent about all the time doesn't talk all the time: then the order is only ticked off.</summary>
    public void Answer()
    {
        if (SoundManager.IsNull || cues.Find(static cue => cue.on == SoundType.VOICE_HERO) is not { Audios: [_, ..] answers })
            return;

        if (SoundManager.Instance.HasJustSpoken)
            SoundManager.Instance.PlayOrderNoted();
        else
            SoundManager.Instance.PlayVoiceSound(answers[_lastAnswer = World.Looks.Other(_lastAnswer, answers.Length)]);
    }
}
