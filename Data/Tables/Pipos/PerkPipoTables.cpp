#include "Data/Tables/Pipos/PerkPipoTables.h"

#include "Base/Collections/Sequences.h"

namespace Nimb::Data {

namespace {

// The gate changes with what is on offer, so the guide names the Pipo for which to find one.
std::vector<PerkPipoDetailInfo> GuideToPipos(std::vector<PerkPipoDetailInfo> rows) {
    for (PerkPipoDetailInfo& row : rows) {
        for (AcquisitionGuideEntry& entry : row.AcquisitionGuide) {
            // Replaces whatever the row had as the value. This runs before the base class takes
            // the rows, so the stored ones already name their Pipo.
            if (entry.Type == AcquisitionGuideType::DynamicPipoGate) entry.Value = row.Key.ToString();
        }
    }
    return rows;
}

}

PerkPipoDetailTable::PerkPipoDetailTable(std::vector<PerkPipoDetailInfo> rows)
    : SimpleKeyValueTable(GuideToPipos(std::move(rows)), DuplicateKeys::Refuse) {
    // Weights of 10, 30 and 60 give 100, against which a Pipo's own weight can be measured. Error
    // rows are not counted, and their weight is 0 anyway.
    for (const PerkPipoDetailInfo& row : *this) _totalGachaWeight += row.GachaWeight;
}

const PerkPipoDetailInfo& PerkPipoDetailTable::GetRandom() const { return PickRandom(*this); }

std::optional<std::string> PerkPipoDetailTable::TryGetSituationDialogue(PerkKey key,
                                                                        RandomSituationDialogueType situation) const {
    // An error row has no situations, so it gives nothing, just like a Pipo without this situation
    // or with an empty text for it.
    const std::string* storyName = (*this)[key].Dialogue.RandomSelectedSituation.Find(situation);
    return storyName && !storyName->empty() ? std::optional(*storyName) : std::nullopt;
}

PerkPipoDetailInfo PerkPipoDetailTable::CreateErrorInfo(PerkKey key) {
    PerkPipoDetailInfo info;
    info.Key = key;
    return info;
}

PipoAppearance PerkPipoFashionInfo::GetAppearance() const {
    // Designated initializers must follow the order in which PipoAppearance declares its members,
    // which is why Coat comes last here and not before Top as in PerkPipoFashionInfo.
    return {.SkinColorFashionKey = SkinColor,
            .HairColorFashionKey = HairColor,
            .HairFashionKey = Hair,
            .EyebrowFashionKey = Eyebrow,
            .EyeFashionKey = Eye,
            .MouthFashionKey = Mouth,
            .TopFashionKey = Top,
            .BottomFashionKey = Bottom,
            .AccFaceFashionKey = AccFace,
            .AccBreastFashionKey = AccBreast,
            .AccWaistFashionKey = AccWaist,
            .CoatFashionKey = Coat};
}

void PerkPipoFashionInfo::Describe(Record<PerkPipoFashionInfo>& record) {
    using Info = PerkPipoFashionInfo;
    // The parts share one check against the same table, while the skin and hair colors each have a
    // table of their own.
    const auto isPart = TV::TableKeyRef<PipoFashionPartTable>();
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Field<&Info::SkinColor>().With(TV::TableKeyRef<PipoSkinColorTable>());
    record.Field<&Info::HairColor>().With(TV::TableKeyRef<PipoHairColorTable>());
    record.Field<&Info::Hair>().With(isPart);
    record.Field<&Info::Eyebrow>().With(isPart);
    record.Field<&Info::Eye>().With(isPart);
    record.Field<&Info::Mouth>().With(isPart);
    record.Field<&Info::Coat>().With(isPart);
    record.Field<&Info::Top>().With(isPart);
    record.Field<&Info::Bottom>().With(isPart);
    record.Field<&Info::AccFace>().With(isPart);
    record.Field<&Info::AccBreast>().With(isPart);
    record.Field<&Info::AccWaist>().With(isPart);
}

// The base class is initialized first and has taken the rows by then, so the index must be built
// from Rows() and not from the parameter.
PerkPipoFashionTable::PerkPipoFashionTable(std::vector<PerkPipoFashionInfo> rows)
    : RowList(std::move(rows)), _dict(IndexRows<PerkPipoFashionTable>(Rows(), &PerkPipoFashionInfo::Key)) {}

const PerkPipoFashionInfo& PerkPipoFashionTable::operator[](PerkKey key) const {
    // A missing Pipo gets a row from CreateErrorInfo. The index is mutable so that this const
    // lookup can keep it there, apart from the table's rows.
    return FindOrMakeUp<PerkPipoFashionTable>(_dict, key);
}

PerkPipoFashionInfo PerkPipoFashionTable::CreateErrorInfo(PerkKey key) {
    PerkPipoFashionInfo info;
    info.Key = key;
    return info;
}

void PerkPipoPlacementInfo::Describe(Record<PerkPipoPlacementInfo>& record) {
    using Self = PerkPipoPlacementInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Self::Pose>();
}

void AddBonusInfo::Describe(Record<AddBonusInfo>& record) { record.Fields<&AddBonusInfo::RewardItems>(); }

int PerkPipoTalentInfo::GetParam(Level level) const {
    const int index = level.ToIndex();
    // The index is signed, so a negative one is caught here before the cast would turn it into a
    // huge position. With a Param of 5, 10 and 15, index 2 gives 15 and index 3 throws.
    if (index >= 0 && index < std::ssize(Param)) return Param[static_cast<std::size_t>(index)];
    throw IndexOutOfRangeException("The talent " + Key.ToString() + " has no level " + level.ToString());
}

void PerkPipoTalentInfo::Describe(Record<PerkPipoTalentInfo>& record) {
    using Info = PerkPipoTalentInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Field<&Info::Icon>().With(TV::CataloguedSprite());
    record.Fields<&Info::Title, &Info::Desc, &Info::EffectDesc, &Info::NoLevelEffectDesc>();
    record.Field<&Info::Param>().With(TV::Required(), TV::PositiveNum());
    record.Fields<&Info::TalentType, &Info::EffectApplyType, &Info::AddBonus>();
}

PerkPipoTalentInfo PerkPipoTalentTable::CreateErrorInfo(PerkPipoTalentKey key) {
    PerkPipoTalentInfo info;
    info.Key = key;
    // Param stays empty, so GetParam throws for every level of an error row.
    info.Icon = ErrorFieldBuilder::ErrorField("Icon", key);
    return info;
}

// These objects are constructed during static initialization, and each ties a table type to its
// name in the data. A changed name must therefore change in both places.
const RegisterTable<PerkPipoDetailTable> registeredPerkPipoDetailTable("PerkPipo_Data");
const RegisterTable<PerkPipoFashionTable> registeredPerkPipoFashionTable("PerkPipo_Fashion");
const RegisterTable<PerkPipoTalentTable> registeredPerkPipoTalentTable("PerkPipo_Talent");
const RegisterTable<PerkPipoPlacementTable> registeredPerkPipoPlacementTable("PerkPipo_PipoPlacement");

}
