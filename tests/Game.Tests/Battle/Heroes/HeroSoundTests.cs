namespace Lampway.Tests;

public class HeroSoundTests : HeroTest
{
    readonly List<Heard> _heard = [];

    [TestCase(HeroType.Lucius, 1, "battle/boot-step")]
    [TestCase(HeroType.Graldur, 1, "battle/graldur-step")]
    [TestCase(HeroType.Azarish, 1, "battle/boot-step")]
    [TestCase(HeroType.Azarish, 4, "battle/azarish-wings")]
    public void One_hears_how_a_hero_gets_about(HeroType who, float distance, string steps)
    {
        BeginAt(Bend, who);
        Player.Step(1);
        Assert.That(Hears(steps), Is.False, "he stands");

        Hero.HandleOnSelectPosition(Bend + new Vector3(distance, 0, 0));
        StepUntil(() => Hears(steps), atMost: 2);
    }

    [Test]
    public void Gale_calls_his_herd_as_he_takes_the_field_and_when_he_has_his_voice_back()
    {
        BeginAt(Bend, HeroType.Gale);
        Teach<GaleSkill2>(Hero, "region,damage,attack_speed_percent", "2,1,5");
        Hero.OnHeroInit.Raise();
        Player.Step(.05f);
        Assert.That(Hears("battle/gale-calls"));

        Player.Step(2);
        Hero.IsSilent = true;
        Player.Step(.05f);
        Assert.That(Hears("battle/gale-calls"), Is.False);
        Hero.IsSilent = false;
        Player.Step(.05f);
        Assert.That(Hears("battle/gale-calls"));
    }

    bool Hears(string name)
    {
        World.Sound.Listen(_heard);
        return _heard.Exists(it => World.Content.Load<SoundClip>(name)!.Takes.Contains(it.Take));
    }
}
