#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PipoTypes.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::Data {

// When Pipos start to talk by themselves.
enum class RandomSituationDialogueType {
    MissingBuilding,
    ExistingBuilding,
    EmptyPipoSlotBuilding,
    FullPipoSlotBuilding,
    MyVillageChat,
    OtherVillageChat,
};

// What a Pipo says when it is picked up on a tour, by what comes of it.
struct PipoControlTourDialogueInfo {
    std::string New, LevelUp, MaxLevel, Refuse;

    static void Describe(Record<PipoControlTourDialogueInfo>& record);
};

struct PerkPipoDialogueInfo {
    PipoControlTourDialogueInfo PipoControlTour;
    Dictionary<RandomSituationDialogueType, std::string> RandomSelectedSituation;

    static void Describe(Record<PerkPipoDialogueInfo>& record);
};

struct GachaAppearanceAnimationInfo {
    std::string Start, Idle;

    static void Describe(Record<GachaAppearanceAnimationInfo>& record);
};

struct CollectionBookAnimation {
    std::string Idle;

    static void Describe(Record<CollectionBookAnimation>& record);
};

struct ChatInfo {
    TextKey Talk;

    static void Describe(Record<ChatInfo>& record);
};

struct CharacteristicInfo {
    std::vector<ChatInfo> Chat;

    static void Describe(Record<CharacteristicInfo>& record);
};

// The Pipo's words when it is drawn for the first time, and again.
struct SaysInfo {
    TextKey Enter, ReenterNoSecret;

    static void Describe(Record<SaysInfo>& record);
};

// One of the Pipos that players collect.
struct PerkPipoDetailInfo {
    PerkKey Key;
    PerkPipoGrade Grade = PerkPipoGrade::Citizen;
    std::string BirthDay;
    int GachaWeight = 0;
    RewardItems MaxLevelRewardItems, FirstRewardItems;
    // In tenths.
    int BusinessTripSuperChance = 0;
    std::string ActionScript;
    PerkPipoDialogueInfo Dialogue;
    GachaAppearanceAnimationInfo GachaAppearanceAnimation;
    Data::CollectionBookAnimation CollectionBookAnimation;
    CharacteristicInfo Characteristic;
    std::optional<PerkPipoTalentKey> Talent;
    // One for each level, the first level first.
    std::vector<Base::MasteryPoint> MasteryPoint;
    TextKey Name, LastName, Perk, Desc;
    SaysInfo Says;
    std::string CollectionPoseImageAsset;
    Base::AcquisitionGuide AcquisitionGuide;

    float BusinessTripSuperChanceRate() const { return static_cast<float>(BusinessTripSuperChance) * 0.1F; }
    // Throws an IndexOutOfRangeException for a level that the Pipo does not have.
    Base::MasteryPoint GetMasteryPointFromLevel(Level level) const;
    static void Describe(Record<PerkPipoDetailInfo>& record);
};

}
