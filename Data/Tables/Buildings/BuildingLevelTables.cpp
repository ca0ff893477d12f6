/*
 * Builds, checks and serves the levels of each building. AddRows cuts the rows of a table into
 * runs of one building, and AddBuilding turns a run into a list ordered by level, which is stored
 * in _dict or refused with an exception. Look-ups go through GetLevelList, so one for an unknown
 * building adds an error row to _dict, although the table is const to its callers. The lists
 * handed out are views of the vectors in _dict, which in turn point at rows that the table owns.
 */
#include "Data/Tables/Buildings/BuildingLevelTables.h"

#include <algorithm>

#include "Data/Tables/Table.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger buildingLevelTableBaseLogger("BuildingLevelTableBase");

// Levels below zero count as 0, since a plain cast to an unsigned size would make them huge.
std::size_t ToCount(Level level) { return static_cast<std::size_t>(std::max(level.GetValue(), 0)); }

[[noreturn]] void Refuse(const BuildingLevelInfo& row) {
    throw ArgumentException(row.BuildingLevelKey().ToString() + " does not fit the other levels of the building.");
}

// Goes upwards so that a template is passed on through several levels: with A, none, none, both
// upper levels end up with A. A first level without a template stays without one. None of the
// pointers may be null.
void TakeTemplatesFromBelow(std::span<BuildingLevelInfo* const> levels) {
    for (std::size_t above = 1; above < levels.size(); ++above) {
        auto& own = levels[above]->BuildingTemplate;
        if (!own) own = levels[above - 1]->BuildingTemplate;
    }
}

}

void LevelUpCost::Describe(Record<LevelUpCost>& record) { record.Fields<&LevelUpCost::NeedTime>(); }

void BuildingLevelInfo::Describe(Record<BuildingLevelInfo>& record) {
    using Self = BuildingLevelInfo;
    const ValidationCondition isReadyMade = InTables<ResidenceLevelTable, ShopLevelTable, SpecialBuildingLevelTable>();
    // Residences, shops and attractions share this record and special buildings extend it, so the
    // table being read decides which building table the key must refer to.
    record.Field<&Self::BuildingKey>().With(
        TV::TableKeyRefIf<AttractionBuildingTable>(InTables<AttractionLevelTable>()),
        TV::TableKeyRefIf<SpecialBuildingTable>(InTables<SpecialBuildingLevelTable>()),
        TV::TableKeyRefIf<ResidenceBuildingTable>(InTables<ResidenceLevelTable>()), TV::Required(),
        TV::TableKeyRefIf<ShopBuildingTable>(InTables<ShopLevelTable>()));
    record.Field<&Self::Level>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::BuildingTemplate>().With(TV::PatchDataBuildingTemplate(), TV::RequiredIf(isReadyMade));
    record.Field<&Self::TutorialTemplate>().With(TV::PatchDataBuildingBlueprint(), TV::RequiredIf(isReadyMade));
    record.Field<&Self::BuildingMannequin>().With(TV::RequiredIf(InTables<ShopLevelTable>()),
                                                  TV::PatchDataMannequinTemplate());
    record.Field<&Self::BuildingAssetTemplate>().With(TV::CataloguedTemplate());
    record.Fields<&Self::LevelUpCost>();
}

// Keeps the level that was asked for, so the row answers to the same key. The time comes to more
// than 11 days.
BuildingLevelInfo BuildingLevelInfo::CreateErrorInfo(const Base::BuildingLevelKey& key) {
    BuildingLevelInfo info;
    info.BuildingKey = key.BuildingKey;
    info.Level = key.Level;
    info.BuildingTemplate = ErrorFieldBuilder::ErrorField("BuildingTemplate", key.BuildingKey);
    info.LevelUpCost.NeedTime = Seconds(999'999);
    return info;
}

void SpecialBuildingLevelInfo::Condition::Describe(Record<Condition>& record) {
    record.Fields<&Condition::AccountDevelopmentLevel>();
}

void SpecialBuildingLevelInfo::Describe(Record<SpecialBuildingLevelInfo>& record) {
    record.Extends<BuildingLevelInfo>();
    record.Fields<&SpecialBuildingLevelInfo::Condition>();
}

SpecialBuildingLevelInfo SpecialBuildingLevelInfo::CreateErrorInfo(const Base::BuildingLevelKey& key) {
    return {BuildingLevelInfo::CreateErrorInfo(key), {Base::Level(99)}};
}

const BuildingLevelInfo& BuildingLevelList::GetByLevelFrom(Level levelFrom) const {
    const int index = levelFrom.ToIndex();
    if (index >= 0 && index < Count()) return *_levels[static_cast<std::size_t>(index)];
    throw IndexOutOfRangeException("The building has no level " + levelFrom.ToString());
}

const BuildingLevelInfo* BuildingLevelList::TryGetNextLevelInfo(int levelFrom) const {
    // With 3 levels, 2 gives the third level and 3 gives null.
    return levelFrom < Count() ? &GetByLevelFrom(Level(levelFrom + 1)) : nullptr;
}

std::vector<BuildingLevelList> IBuildingLevelTable::AllLevelList() const {
    std::vector<BuildingLevelList> all;
    for (const auto& [key, levels] : _dict) all.emplace_back(levels);
    return all;
}

BuildingLevelList IBuildingLevelTable::GetLevelList(const BuildingKey& key) const {
    if (const Levels* levels = _dict.Find(key)) return BuildingLevelList(*levels);
    buildingLevelTableBaseLogger.KeyNotFound(key);
    // Once stored, the building is found by the next look-up, which then logs nothing.
    // AllLevelList includes it from here on.
    return BuildingLevelList(_dict.Add(key, {&AddErrorInfo({key, Level::One})}));
}

void IBuildingLevelTable::AddRows(std::span<BuildingLevelInfo* const> rows) {
    while (!rows.empty()) {
        const BuildingKey key = rows.front()->BuildingKey;
        // The first row matches its own key, so count is at least 1 and the loop ends. Rows A1,
        // A2, B1 give a run of 2 and a run of 1.
        const auto next = std::ranges::find_if(rows, [&](const auto* row) { return row->BuildingKey != key; });
        const auto count = static_cast<std::size_t>(next - rows.begin());
        AddBuilding(rows.first(count));
        rows = rows.subspan(count);
    }
}

void IBuildingLevelTable::AddBuilding(std::span<BuildingLevelInfo* const> rows) {
    const BuildingLevelInfo& highest = *rows.back();
    // Taking the smaller number keeps a far too high level in the data from deciding the size.
    // Rows for levels 1 and 3 give 2 places, so level 3 is refused below.
    std::vector<BuildingLevelInfo*> levels(std::min(rows.size(), ToCount(highest.Level)));
    for (BuildingLevelInfo* row : rows) {
        if (row->Level <= Level::Zero || ToCount(row->Level) > levels.size()) Refuse(*row);
        BuildingLevelInfo*& level = levels[ToCount(row->Level) - 1];
        // Of several rows for the same level, the first is kept.
        if (!level) level = row;
    }
    // Repeated rows can leave a gap: 1, 1, 3 gives 3 places with the second one empty. This has to
    // come before the templates are passed on, which follows the pointers.
    if (std::ranges::find(levels, nullptr) != levels.end()) Refuse(highest);
    TakeTemplatesFromBelow(levels);
    // Fails when an earlier run had the same building, as in A1, B1, A1.
    if (!_dict.TryAdd(highest.BuildingKey, Levels(levels.begin(), levels.end())).second) Refuse(highest);
}

// An unknown building has level 1 alone by the time of the checks: asking for level 1 finds its
// error row, while level 3 is logged as too high and gives null.
const BuildingLevelInfo* IBuildingLevelTable::Find(const BuildingLevelKey& key) const {
    const BuildingLevelList levels = GetLevelList(key.BuildingKey);
    if (key.Level <= Level::Zero) {
        buildingLevelTableBaseLogger.Error("주어진 레벨이 0입니다: " + key.ToString());
    } else if (key.Level > levels.MaxLevel()) {
        buildingLevelTableBaseLogger.Error("주어진 레벨이 만렙을 넘어갑니다: " + key.ToString());
    } else {
        return &levels.GetByLevelFrom(key.Level);
    }
    return nullptr;
}

const RegisterTable<ShopLevelTable> registeredShopLevelTable("Shop_Level");
const RegisterTable<ResidenceLevelTable> registeredResidenceLevelTable("Residence_Level");
const RegisterTable<SpecialBuildingLevelTable> registeredSpecialBuildingLevelTable("Special_Level");
const RegisterTable<AttractionLevelTable> registeredAttractionLevelTable("Attraction_Level");

}
