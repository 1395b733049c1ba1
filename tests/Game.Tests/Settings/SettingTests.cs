namespace Lampway.Tests;

public class SettingTests : ProfileTest
{
    [Test]
    public void A_chosen_language_is_announced_once_and_spoken_at_the_next_start()
    {
        List<string> heard = [];
        EventManager.OnLanguageChange += () => heard.Add(World.Language);

        User.SettingData.Language = LanguageType.de;
        User.SettingData.Language = LanguageType.de;
        RestartUnloaded();
        User.LoadSettingData();
        User.SettingData.ApplyLanguage();

        Assert.That(heard, Is.EqualTo(["de"]));
        Assert.That(World.Language, Is.EqualTo("de"));
    }

    [Test]
    public void A_stored_language_that_the_game_doesnt_speak_gives_the_default()
    {
        LockScene.Instance.SetDefaultLanguage(LanguageType.vi);
        World.Settings.Set("language_local", 99);

        User.SettingData.ApplyLanguage();

        Assert.That(World.Language, Is.EqualTo("vi"));
    }

    [Test]
    public void The_next_player_finds_every_setting_as_it_was_but_none_of_the_last_ones_teams()
    {
        var choices = typeof(Setting).GetFields().Where(it => !it.IsInitOnly).ToList();
        foreach (var choice in choices)
            choice.SetValue(User.SettingData, (int)choice.GetValue(User.SettingData)! == 1 ? 0 : 1);
        User.SettingData.Language = LanguageType.de;
        User.SettingData.SetTeam(GameMode.HERO_TRIAL, [3]);
        var before = choices.ConvertAll(it => $"{it.Name} {it.GetValue(User.SettingData)}");

        BaseUser.BeginAnewForNext();

        Assert.That(choices.ConvertAll(it => $"{it.Name} {it.GetValue(User.SettingData)}"), Is.EqualTo(before));
        Assert.That(User.SettingData.GetAllSlotHeroId(GameMode.HERO_TRIAL), Is.Empty);
    }

    [Test]
    public void A_weak_device_saves_its_battery_until_the_player_chooses_otherwise()
    {
        Host.GraphicsMegabytes = 256;
        User.LoadSettingData();
        Assert.That(Host.FrameRate, Is.EqualTo(30));

        User.SettingData.BatterySave = 0;
        User.SettingData.QualityLevel = 0;
        Assert.That(Host.FrameRate, Is.EqualTo(60));

        RestartUnloaded();
        User.LoadSettingData();
        Assert.That((Host.FrameRate, Host.RenderScale), Is.EqualTo((60, .75f)));
    }
}
