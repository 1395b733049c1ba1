using Newtonsoft.Json.Linq;

namespace Lampway.Tests;

/// <summary>Tests the format of stored profiles: players have such texts on their disks, so each must be read and written unchanged.</summary>
public class FormatTests : ProfileTest
{
    const string Hero = "{'i':7,'q':1,'t':7}";
    const string Rune = "{'i':2,'q':1,'t':12,'0':4,'1':10,'2':0.5,'3':9,'4':1}";
    const string Wearer = $"{{'i':0,'q':0,'t':0,'0':[{Rune}],'1':[{{'0':9,'1':3}}]}}";
    const string Quests = "{'1':{'i':1,'q':0,'t':8,'c':5,'l':2,'r':1,'00':1}}";
    const string Trees = "[{'i':0,'q':0,'t':0,'l':2,'11':[3,1]}]";
    const string Event = $"'0':1767000000,'1':1768000000,'2':true,'3':{Quests},'6':4";
    const string Season = Event + ",'7':{'3':{'00':5}}";
    const string Feast = Season + ",'00':70,'01':3,'02':{'bundle':{'1':2}},'03':{'bundle':{'3':4}},'04':{'bundle':{'5':1}},'05':{'bundle':{'6':1}},'06':true,'07':1767311999,'08':2";
    const string Plan = "{'0':3,'1':[1,2],'CurrentDay':3}", Membership = "{'0':3,'1':[1,2],'2':30,'CurrentDay':3}";
    const string Promotion = "{'0':1767280001,'1':1767280002,'2':1,'PromotionId':1}";
    const string Popup = "{'0':1767280003,'FirstOpened':true}", PopupAnew = "{'FirstOpened':false}";

    /// <summary>A section of the profile as it is stored, and what may differ after it was loaded and saved again.</summary>
    /// <param name="Anew">Members that loading ignores, as they are written after that.</param>
    /// <param name="Sampled">Lists and maps to which loading adds entries from a table. Only the entries in the text are compared.</param>
    sealed record Format(string Text, string Anew = "{}", params string[] Sampled);

    static readonly Dictionary<string, Format> Formats = new()
    {
        ["ads_data"] = new("{'0':{'1':true,'2':1},'1':{'15':2},'2':6}", Anew: "{'2':0}"),
        ["analytics_data"] = new(
            "{'0':90.0,'1':30.0,'00':80.0,'01':20.0,'03':7.0,'04':2.0,'10':12.5,'12':3,'13':4,'14':5,'15':6,'16':1767311999,'17':8,'20':9,'21':1760000000,"
            + "'002':5.0,'003':4.0,'2':true,'4':1,'5':2,'6':true,'11':3}",
            Anew: "{'002':0.0,'003':0.0,'2':false,'4':0,'5':0,'6':false,'11':0}"),
        ["assetsory_data"] = new(
            $"{{'0':{{'0':{{'1':{Wearer}}},'1':[{Rune}],'2':7,'3':{{'2':{Wearer}}},'4':[{Rune}],'5':12,'6':3,'7':{{'3':{Wearer}}},'8':{{'4':{Wearer}}},"
            + $"'9':{{'5':{Wearer}}},'10':{{'6':{Wearer}}},'11':[0,1,3]}},'01':{{'2':{{'00':[0,2],'01':2}}}}}}"),
        ["crystal_mine"] = new("{'l':2,'c':1767260000,'u':1767268900,'s':14}"),
        ["daily_data"] = new(
            "{'f':{'i':1,'s':2,'ir':true,'sr':true},'r':{'d':9,'r':true,'0':4},'b':{'b':1,'r':2},'0':{'0':1},'1':true,'2':2,'3':{'0':5,'1':1},"
            + "'4':1767311999,'01':1760000000,'02':{'0':1767311998,'1':2,'TopazMineDifficultyUnlocked':2}}"),
        ["energy_user_data"] = new("{'00':{'0':25,'2':1},'01':{'0':1767268900}}"),
        ["game_event_data"] = new(
            $"{{'2':1,'3':1767280000,'4':[510],'5':{{{Feast},'5':3000}},'6':{{{Season},'5':3001,'00':{{'bundle':{{'1':2}}}}}},'7':{{{Feast},'5':3002}},"
            + $"'8':{{{Feast},'5':3004,'09':{{'00':{Quests},'10':1767311999}},'010':{{'00':{Quests}}}}},'9':{{}}}}", Sampled: "9"),
        ["game_event_offline_data"] = new(
            $"{{'04':{{{Event},'5':1000,'wave':30,'wave_free':20,'wave_premium':10,'is_premium':1,'is_initied':true}},"
            + $"'05':{{{Event},'5':1000,'bundle':{{'11':2}},'time_reset_daily':1767311999,'time_reset_weekly':1767571200,'time_reset_monthly':1769904000}}}}"),
        ["guide"] = new(
            "{'en':[{'i':0,'q':0,'t':5,'u':1,'IsUnlock':true},{'i':1,'q':0,'t':5,'u':1,'IsUnlock':true}],'00':{'201':{'i':201,'q':0,'t':6,'u':1,'IsUnlock':true}}}",
            Sampled: ["en", "00"]),
        ["info"] = new(
            "{'he':[{'i':0,'q':0,'t':7,'le':9,'ex':12.5,'un':0.0,'ac':[{'i':0,'q':0,'t':0,'level':2}],"
            + "'pa':[{'i':0,'q':0,'t':0,'level':3},{'i':1,'q':0,'t':0,'level':1},{'i':2,'q':0,'t':0,'level':2}]}],"
            + $"'ma':[{{'i':0,'q':0,'t':0,'s':8,'r':5}}],'it':[{{'i':0,'q':6,'t':0}}],'up':{Trees},'po':{Trees},'01':{Trees},"
            + "'lm':true,'ul':[true],'00':[false,true,false,false,true],'02':1,'en':true,'HadShowAnimationSideMap':true}",
            Anew: "{'ma':[{'i':0,'q':0,'t':0,'s':8,'r':-1}],'ul':[false,false,false,false,false]}", Sampled: ["he", "ma", "it", "up", "po", "01"]),
        ["money"] = new("{'g':5.0,'0':6.0,'1':7.0,'2':true,'3':8.0,'HellStar':9}", Anew: "{'HellStar':0}"),
        ["quest"] = new($"{{'li':{Quests},'d':9,'p':1767280000}}", Sampled: ["li"]),
        ["quest_daily"] = new($"{{'00':{Quests},'10':1767311999}}"),
        ["quest_weekly"] = new($"{{'00':{Quests},'10':1767571200}}"),
        ["setting"] = new(
            "{'l':7,'m':2,'s':3,'sh':4,'b':1,'q':0,'h0':2,'h1':3,'h2':4,'00':{'1':{'00':4,'01':0,'02':2}},'GetLanguageType':7}", Anew: "{'h0':-1,'h1':-1,'h2':-1}"),
        ["shop_data"] = new(
            "{'0':{'gems':2},'1':1,'2':1767280004,'3':1767280005,'4':6,'5':2,'00':[3,4],'01':1767280006,'03':1,'04':2,'05':3,'06':4,'07':5,'08':1767280007,"
            + $"'09':[{Hero}],'010':[{Rune}],'011':{Rune},'012':[{Rune}],'12':{Plan},'13':{Plan},'15':{Promotion},'16':{Promotion},"
            + $"'14':{{'0':1,'1':1767280008,'2':{Quests},'QuestMap':{Quests},'IsOpen':true,'TimeCdReopen':1767280008}},"
            + $"'17':{Popup},'18':{Popup},'19':{Popup},'20':{Membership},'21':9.98,'22':true,'23':true,'24':1767280009,'25':1767280010,'26':true,"
            + $"'27':{Popup},'28':{{'1':{Promotion}}},'29':{{'a_0':{Hero}}},'30':{{'a_1':{Rune}}},'31':{Popup}}}",
            Anew: $"{{'17':{PopupAnew},'18':{PopupAnew},'19':{PopupAnew},'27':{PopupAnew},'31':{PopupAnew}}}"),
        ["social_data"] = new("{'facebook':{'like':1,'received_like':true,'join':2,'received_join':true}}"),
        ["tournament_user_data"] = new("{'00':{'2':1},'01':{'5':3},'02':11,'03':12,'04':13,'05':1,'06':{'a':2},'HeroesBuff':{'2':1},'StatsBuff':{'5':3}}"),
        ["tutorial_data"] = new("{'0':1,'1':1,'2':1,'3':1,'4':true,'5':1,'6':{'0':[0,1,2]},'7':true,'8':['hotground'],'HadShowNotifyLimitMap_25':true}"),
        ["user_info"] = new(
            "{'i':'id','n':'2026-01-01T00:00:00Z','g':'Ða','c':'de','l':'vi','a':2,'0':'new','1':'old','2':1,'3':2,'4':true,'5':true,"
            + "'IsChin':true,'UserIgnoreFirstLogin':true,'FirstOpen':true,'IgnoreTracking':true,'CheckShowOldEmail':true}"),
        ["version_update_data"] = new("{'v':{'3':{'towers':12}}}"),
    };

    static IEnumerable<string> Keys => Formats.Keys;

    [TestCaseSource(nameof(Keys))]
    public void A_section_is_read_and_written_under_its_key_and_names(string key)
    {
        Assert.That(User.Sections.Select(section => section.Key), Is.EquivalentTo(Keys), "Every section needs a text here");
        var (text, anew, sampled) = Formats[key];
        Load((key, text));
        User.LoadVersionData();
        World.Settings.DeleteAll();

        Array.ForEach(User.Sections, section => section.SaveData());

        var expected = JObject.Parse(text);
        var written = JObject.Parse(Stored(key));
        expected.Merge(JObject.Parse(anew), new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace });
        foreach (var name in sampled)
            written[name]!.Where(entry => expected.SelectToken(entry.Path) == null).ToList().ForEach(entry => entry.Remove());
        Assert.That(Values(written), Is.EquivalentTo(Values(expected)));
    }

    static IEnumerable<string> Values(JObject record) => record.Descendants().Where(token => !token.HasValues).Select(token => $"{token.Path} = {token} ({token.Type})");
}
