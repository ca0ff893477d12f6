/*
 * Groups the tunable values by feature into small structs and collects them in GeneralSettings,
 * the one record that is registered. Most parts are plain data with a Describe that binds their
 * fields. A few also calculate: BlockPieceSettings converts currency, the two tier types grade an
 * amount of green essence, and BuildModeEnableSpecialBuildingSettings looks up a level by
 * building. Many numbers default to 0, often outside the range that their rules demand, so a
 * default-built object is not a usable configuration.
 */
#pragma once

#include "Base/Geometry/Axis.h"
#include "Base/Records/QuestKeys.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/BuildingType.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/TableType.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Vector.h"

// What the designers tune for the whole game. Each feature asks the container for its own part.
namespace Nimb::Data {

struct VillageExploreSettings {
    float SignatureStructureSize = 15;
    float AreaRasterizeExpandRatio = 1.2f;

    static void Describe(Record<VillageExploreSettings>& record);
};

// Build mode opens with this building at this level.
struct BuildModeEnableSpecialBuildingInfo {
    // The type is qualified because the member has the same name, which hides the type inside the
    // struct. Level below and several members of GeneralSettings need this too.
    Base::BuildingKey BuildingKey;
    Base::Level Level;

    static void Describe(Record<BuildModeEnableSpecialBuildingInfo>& record);
};

// Adds a lookup to the plain list that GeneralSettings holds. It has no Describe, so it is built
// from a list that has been read already.
class BuildModeEnableSpecialBuildingSettings {
public:
    // Takes the list by value and moves it in, so the object owns its entries and a caller can
    // hand over a temporary without a copy.
    explicit BuildModeEnableSpecialBuildingSettings(std::vector<BuildModeEnableSpecialBuildingInfo> data)
        : _data(std::move(data)) {}
    // Returns nullopt for a building that has no entry, so callers have to handle that case before
    // they use a level.
    std::optional<Level> TryGet(const BuildingKey& buildingKey) const;

private:
    std::vector<BuildModeEnableSpecialBuildingInfo> _data;
};

// How busy the streets are.
struct StreetObjectSettings {
    // The defaults in this struct lie inside the ranges that Describe sets, unlike the zeros in
    // many other parts.
    float VillagerPerRoad = 0.0625f;
    int MaxVillagerPerVillage = 5;
    float PipoDensityPerChunk = 0.05f;
    float VehiclePerRoad = 0.5f;
    float PipoRouteMin = -0.05f, PipoRouteMax = 0.15f;

    static void Describe(Record<StreetObjectSettings>& record);
};

struct BuildTutorialModeSettings {
    Crystal SkipCrystalPricePerSubstep;
    static void Describe(Record<BuildTutorialModeSettings>& record);
};

struct BuildModeSettings {
    // Both limits must be at least 1 by their rules; the 0 is only a starting value.
    int MaxGuideShown = 0, MaxBlockPerSubstep = 0;
    static void Describe(Record<BuildModeSettings>& record);
};

struct AttractionRenovationSettings {
    int RequiredFunctionalItemCount = 0;
    Crystal CrystalPrice;
    static void Describe(Record<AttractionRenovationSettings>& record);
};

struct FirstStepDragGuideSettings {
    QuestNameKey BuildTutorialModeProgressQuest, BlueprintBuildModeProgressQuest;
    static void Describe(Record<FirstStepDragGuideSettings>& record);
};

class BlockPieceSettings {
public:
    // What one block piece is worth.
    struct ExchangeRate {
        // Doubles, so a rate can be fractional. The result becomes whole only in the exchange
        // methods.
        double GreenEssence = 0, VeskMasterExp = 0;
        static void Describe(Record<ExchangeRate>& record);
    };

    // A default-built object has both rates at 0, so its exchanges yield 0 for any amount.
    BlockPieceSettings() = default;
    // Sets the rates directly, without a record being read.
    explicit BlockPieceSettings(const ExchangeRate& rate) : _exchangeRate(rate) {}

    // The bare rate. Multiplying by it elsewhere can give a fraction that
    // ExchangeBlockPieceToGreenEssence would drop, so use that method for amounts to be granted.
    double GreenEssenceExchangeRate() const { return _exchangeRate.GreenEssence; }
    double VeskMasterExpExchangeRate() const { return _exchangeRate.VeskMasterExp; }
    // Rounded down.
    GreenEssence ExchangeBlockPieceToGreenEssence(BlockPiece spent) const;
    // Rounded down like the green essence exchange, but with its own rate.
    VeskMasterExp ExchangeBlockPieceToVeskMasterExp(BlockPiece spent) const;
    static void Describe(Record<BlockPieceSettings>& record);

private:
    ExchangeRate _exchangeRate;
};

// Holds three thresholds without saying which is the highest; the derived types decide that, and
// they decide differently. Code that gets only this base cannot tell how to compare them.
struct GreenEssenceTiers {
    GreenEssence Tier1, Tier2, Tier3;
    static void Describe(Record<GreenEssenceTiers>& record);
};

// What an attraction has to earn. The first tier is the best.
struct GreenEssenceRequirement : GreenEssenceTiers {
    // Reaching a threshold exactly is enough. Needs Tier1 to be at least Tier2, otherwise the
    // second tier can never be returned.
    AttractionTier GetAttractionTier(GreenEssence gain) const;
    // Throws an ArgumentOutOfRangeException for a number that is no tier.
    GreenEssence GetNeedMinGreenEssence(AttractionTier tier) const;
    // Takes over the fields and rules of the base. The derived type needs its own Describe because
    // the inherited one accepts only a record of GreenEssenceTiers.
    static void Describe(Record<GreenEssenceRequirement>& record) { record.Extends<GreenEssenceTiers>(); }
};

// From how much on earnings are celebrated. The third tier is the greatest, and 0 stands for none.
struct GreenEssenceVFXSettings : GreenEssenceTiers {
    // A threshold has to be exceeded, not just reached, unlike in GreenEssenceRequirement.
    int GetTier(GreenEssence gain) const;
    // Has to stay equal to the highest number that GetTier returns, so change both together.
    static constexpr int GetMaxTier() { return 3; }
    static void Describe(Record<GreenEssenceVFXSettings>& record) { record.Extends<GreenEssenceTiers>(); }
};

// Where the tutorials belong among the quests.
struct TutorialSettings {
    QuestNameKey AttractionCompleteLongTake;
    // A group of quests, where the neighbours each name a single one.
    QuestGroupKey PipoGachaQuestGroupKey;
    QuestNameKey SpecialBlockGachaQuest;
    std::string FirstEntryNPCVillageFileName;
    QuestNameKey CityTourPickupPipoQuest, LevelupFreeQuest;

    static void Describe(Record<TutorialSettings>& record);
};

struct DroneTaxiSettings {
    Crystal CrystalPrice;
    int RequiredCandidateCount = 0, RequiredCandidateDistance = 0;
    int DensityConstant = 0;

    static void Describe(Record<DroneTaxiSettings>& record);
};

struct FollowUserSettings {
    int SendFollowMax = 0, ReceiveFollowMax = 0;
    static void Describe(Record<FollowUserSettings>& record);
};

struct ShopBuildingSettings {
    // The type carries the unit, and the rule asks for at least one second.
    Seconds SecondPerStack;
    static void Describe(Record<ShopBuildingSettings>& record);
};

struct BuildingSettings {
    ShopBuildingSettings Shop;
    static void Describe(Record<BuildingSettings>& record);
};

struct SpecialBlockGiftSettings {
    int DefaultDailySpecialBlockGiftLimit = 0;
    MailPresetKey MailPresetKeyForRemainGifts;
    static void Describe(Record<SpecialBlockGiftSettings>& record);
};

struct SocialRenewIntervalSettings {
    Seconds RenewIntervalSec;
    static void Describe(Record<SocialRenewIntervalSettings>& record);
};

struct NameChangeSettings {
    // A price written in the same type as rewards: these are the items to pay.
    RewardItems PriceItems;
    static void Describe(Record<NameChangeSettings>& record);
};

struct BlueprintNameChangeSettings {
    RewardItems PriceItems;
    static void Describe(Record<BlueprintNameChangeSettings>& record);
};

struct EventMiscInfo {
    // Accounts made since then count as new to the invitation of friends.
    DateTime FriendInvitationNewAccountDate;
    static void Describe(Record<EventMiscInfo>& record);
};

// The parts that are optional have no default of their own.
struct GeneralSettings {
    int ConcurrentConstructionAmount = 0;
    VillageExploreSettings VillageExplore;
    // The raw list, in the order of the data. Wrapped in BuildModeEnableSpecialBuildingSettings,
    // an earlier entry takes precedence over a later one for the same building.
    std::vector<BuildModeEnableSpecialBuildingInfo> BuildModeEnableSpecialBuilding;
    StreetObjectSettings StreetObject;
    PipoPresetKey MissingFixedPipoKey;
    // One type serves both modes, but the values are separate, and either can be absent. Check for
    // a value before reading the price.
    std::optional<BuildTutorialModeSettings> BlueprintBuildMode, TutorialMode;
    int MaxHelpRequestPerSegment = 0, MaxHelpSkipCountPerDay = 0;
    BuildModeSettings BuildMode;
    AttractionRenovationSettings AttractionRenovation;
    Seconds BlockPieceSupplyPeriodSec;
    UChunk BuildingAutoPlaceRange;
    Data::FirstStepDragGuideSettings FirstStepDragGuideSettings;
    BlockPieceSettings BlockPiece;
    Data::GreenEssenceRequirement GreenEssenceRequirement;
    Data::GreenEssenceVFXSettings GreenEssenceVFXSettings;
    int NormalItemStackMaxCount = 0, FunctionalItemStackMaxCount = 0, FunctionalItemSlotMaxCount = 0;
    TutorialSettings Tutorial;
    Vector2Int RepresentativeImageDefaultResolution;
    int RepresentativeImageSlotCount = 0;
    int AttractionStorageRequestRowCount = 0, AttractionStorageMaxCount = 0;
    DroneTaxiSettings DroneTaxi;
    FollowUserSettings FollowUser;
    BuildingSettings Building;
    int MembershipBlockUsableBufferHour = 0;
    SpecialBlockGiftSettings SpecialBlockGift;
    SocialRenewIntervalSettings Social;
    MailPresetKey MailPresetKeyForRestorePayment;
    // Also the ceiling for the levels in BuildModeEnableSpecialBuilding, through a rule that names
    // this member as a string.
    Level PlayerMaxLevel;
    int CleanRobotMaxCount = 0;
    NameChangeSettings NameChange;
    BlueprintNameChangeSettings BlueprintNameChange;
    int AchievementBadgeItemStackMaxCount = 0, AchievementBadgeItemSlotMaxCount = 0;
    int MypoProfileCardBackgroundItemStackMaxCount = 0, MypoProfileCardBackgroundItemSlotMaxCount = 0;
    EventMiscInfo Event;

    static void Describe(Record<GeneralSettings>& record);
};

}
