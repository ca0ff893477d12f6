#pragma once

#include "Base/Records/PipoAppearance.h"
#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Data/Tables/Pipos/PoseInfo.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

class PerkPipoDetailTable : public SimpleKeyValueTable<PerkPipoDetailTable, PerkPipoDetailInfo> {
public:
    // Throws an ArgumentException for a Pipo that is there twice.
    explicit PerkPipoDetailTable(std::vector<PerkPipoDetailInfo> rows);

    // What the chances of the Pipos add up to.
    int TotalGachaWeight() const { return _totalGachaWeight; }
    // Throws an ArgumentOutOfRangeException when there are no Pipos.
    const PerkPipoDetailInfo& GetRandom() const;
    // Nothing for a Pipo that keeps quiet.
    std::optional<std::string> TryGetSituationDialogue(PerkKey key, RandomSituationDialogueType situation) const;
    static PerkPipoDetailInfo CreateErrorInfo(PerkKey key);

private:
    int _totalGachaWeight = 0;
};

// What a Pipo always wears.
struct PerkPipoFashionInfo {
    PerkKey Key;
    PipoFashionKey SkinColor, HairColor;
    OptionalPipoFashionKey Hair, Eyebrow, Eye, Mouth, Coat, Top, Bottom, AccFace, AccBreast, AccWaist;

    PipoAppearance GetAppearance() const;
    static void Describe(Record<PerkPipoFashionInfo>& record);
};

// Missing Pipos are logged once, and are not among the rows.
class PerkPipoFashionTable : public RowList<PerkPipoFashionInfo> {
public:
    // Throws an ArgumentException for a Pipo that is there twice.
    explicit PerkPipoFashionTable(std::vector<PerkPipoFashionInfo> rows);

    using RowList::operator[];
    const PerkPipoFashionInfo& operator[](PerkKey key) const;
    static PerkPipoFashionInfo CreateErrorInfo(PerkKey key);

private:
    mutable RowIndex<PerkKey, PerkPipoFashionInfo> _dict;
};

// The poses that only this Pipo takes.
struct PerkPipoPlacementInfo {
    PerkKey Key;
    std::vector<PoseInfo> Pose;

    static void Describe(Record<PerkPipoPlacementInfo>& record);
};

class PerkPipoPlacementTable : public DictionaryTable<PerkPipoPlacementTable, PerkPipoPlacementInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static PerkPipoPlacementInfo CreateErrorInfo(PerkKey key) { return {key, {}}; }
};

enum class PerkPipoTalentType { AddTeamMastery, AddBonusItemGetProbability, AddBonusCoinGetRatio };
enum class PerkPipoTalentEffectApplyType { Increase, Decrease };

struct AddBonusInfo {
    Base::RewardItems RewardItems;

    static void Describe(Record<AddBonusInfo>& record);
};

// What some Pipos do for the building in which they work.
struct PerkPipoTalentInfo {
    PerkPipoTalentKey Key;
    std::string Icon;
    TextKey Title, Desc, EffectDesc, NoLevelEffectDesc;
    // One for each level, the first level first.
    std::vector<int> Param;
    PerkPipoTalentType TalentType{};
    PerkPipoTalentEffectApplyType EffectApplyType{};
    AddBonusInfo AddBonus;

    // Throws an IndexOutOfRangeException for a level that the talent does not have.
    int GetParam(Level level) const;
    static void Describe(Record<PerkPipoTalentInfo>& record);
};

class PerkPipoTalentTable : public DictionaryTable<PerkPipoTalentTable, PerkPipoTalentInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static PerkPipoTalentInfo CreateErrorInfo(PerkPipoTalentKey key);
};

}
