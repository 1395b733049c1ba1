namespace Lampway;

public sealed partial class EventDataLoader
{
    public TextFile memebershipBenefitData = null!, membershipBundle = null!;

    void ReadMembership()
    {
        Register(LocalDataType.MEMEBERSHIP_BENEFIT, memebershipBenefitData, row => new MemebershipBenefitLocalData(row));
        Register(LocalDataType.MEMEBERSHIP_BUNDLE, Stamp(ItemType.MemberShip, CSVReader.ReadGroups(membershipBundle, (row, _) => new SaleBundleItemData(row))));
    }
}
