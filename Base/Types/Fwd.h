/*
 * Declares the names of the Base types without their members, so that headers can mention them
 * without pulling in the headers that define them. Code that goes through pointers, references or
 * function declarations compiles against these names alone. Code that makes a value, reads a
 * member or asks for a size must include the defining header, which the group comments name. The
 * declarations must agree with the definitions in kind, template parameters and underlying type,
 * so a change there has to be repeated here.
 */
#pragma once

#include <cstdint>

#include "Engine/Core/Fwd.h"
#include "Engine/Records/Fwd.h"

namespace Nimb::Base {

using namespace Engine;

// An enumeration declared without an underlying type has int, so its definition may name no other
// type. Its enumerators stay unknown until the definition is included.
enum class AbilityGroupType;
enum class CurrencyType;
enum class ItemCurrencyType;
enum class PerkPipoGrade;
enum class PipoFashionPartType;
// The one-byte type is part of the declaration and must be repeated in the definition, or the two
// conflict.
enum class PlayEventType : std::uint8_t;

// The default for TError is given here, and C++ allows a default template argument only once in a
// translation unit. The definition must therefore leave it out.
template <class T, class TError = void>
class Response;

class FlagOwner;
class ObjectSetFlag;

// Complete in LevelKeys.h, which pairs an AbilityKey with a Level.
struct AbilityLevelKey;
struct AvailableDateTerm;
struct AvailableTerm;
struct BuildingLevelKey;
struct UtcFromTo;

// Amounts.h
struct AchievementPoint;
struct BlockMileage;
struct BlockPiece;
struct BlockPieceReward;
struct BlockTutorialHint;
struct CityRatingScore;
struct CityRatingStampCount;
struct CostumeMileage;
struct CreatorCredit;
struct CreatorExp;
struct Crystal;
struct FriendInvitationScore;
struct GreenEssence;
struct HappinessPoint;
struct Level;
struct MasteryPoint;
struct MultiPlayToken;
struct Ticket;
struct TourToken;
struct VeskMasterExp;
struct VeskPassExp;
// The aliases below name instances of a template that is not yet defined. That compiles because an
// alias does not instantiate it; the definition is needed once an amount is made or one of its
// members is used.
template <class Unit>
struct SplitAmount;
using BlockPieceAmount = SplitAmount<BlockPiece>;
using CrystalAmount = SplitAmount<Crystal>;
using GreenEssenceAmount = SplitAmount<GreenEssence>;
using TourTokenAmount = SplitAmount<TourToken>;

// BlockKeys.h
struct BlockCategoryKey;
struct BlockColorKey;
struct BlockGroupKey;
struct BlockGroupMemberIndex;
struct BlockGroupMemberSetKey;
struct BlockKey;
struct BlockMembershipColorKey;
struct BlockPackageKey;
struct EditedBlockId;
struct SpecialBlockGachaPoolKey;
struct SpecialBlockGachaRecommendKey;
struct SpecialBlockMachineArtAssetKey;
struct SpecialBlockMachineKey;
struct TemplateBlockId;

// BuildingKeys.h
struct BlueprintGuid;
struct BlueprintItemGuid;
struct BlueprintMagazineCategoryKey;
struct BlueprintOverrideDataKey;
struct BlueprintPresetKey;
struct BlueprintPresetThemeKey;
// Structs such as BuildingLevelKey have a member of the same name, which hides the type inside
// them. They write Base::BuildingKey to reach it.
struct BuildingKey;
struct BuildingTemplateHash;
struct BuildingTier;
struct SegmentGuid;
struct ShopProductionEntryGuid;
struct TemplatePointerKey;
struct VillageBuffKey;

// CityKeys.h
struct CityRatingGroupGuid;
struct CityRatingSlotIndex;
struct CityTourBoxDesignKey;
struct CityTourBoxRewardGuid;
struct CityTourEntryGuid;
struct CleanRobotGuid;
struct PostcardGroupKey;
struct PostcardKey;
struct StickerKey;

// PipoKeys.h
struct CostumeCategoryKey;
struct CostumeItemKey;
struct MypoAnimationKey;
struct MypoPresetKey;
struct NPCDataKey;
struct NpcKey;
struct PerkCategoryKey;
struct PerkKey;
struct PerkPipoTalentKey;
struct PipoCollectionKey;
struct PipoFashionKey;
struct PipoGachaGateKey;
struct PipoGachaGroupKey;
struct PipoGachaPriceKey;
struct PipoGachaTutorialKey;
struct PipoGachaWeightKey;
struct PipoPresetKey;
struct VariousRandomPipoAppearancePartsPoolKey;
struct VariousRandomPipoAppearancePoolKey;
struct VillagerTalkKey;

// PlayerKeys.h
struct AccumulatedPropertyKey;
struct AccumulatedPropertySubKey;
struct CameraConfigKey;
struct ContentsGuideKey;
struct FunnelLogKey;
struct GameModeKey;
struct MailGuid;
struct MailPresetKey;
struct MailReservedKey;
// An incomplete type may stand by value in a function declaration. GuidUtil.h takes Mid and
// UtcTime that way, while GuidUtil.cpp includes their definitions before it uses them.
struct Mid;
struct SerialTag;
struct SocialLogTypeKey;
struct TextKey;
struct TriggerBehaviourKey;

// PlayMapKeys.h
struct ConstantKey;
struct GlobalVariableKey;
struct PlayEventKey;
struct PlayInstanceKey;
struct PlayInstanceRuntimeKey;
struct PlayMapBgmKey;
struct PlayMapGuid;
struct PlayMapPresetKey;
struct PlayPropAppearanceKey;
struct PlayRoomGuid;
struct PlayRuleCategoryKey;
struct PlaySettingKey;
struct PlayStockKey;
struct PlayerScoreKey;

// ProgressKeys.h
struct AbilityGroupKey;
struct AbilityKey;
struct AccountAchievementMemberKey;
struct AchievementGroupKey;
struct AchievementKey;
struct AchievementMemberKey;
struct CreatorChallengeBlockListKey;
struct CreatorChallengeThemeKey;
struct DailyMissionKey;
struct EventAttendanceKey;
struct EventGroupKey;
struct EventKey;
struct EventMissionKey;
struct EventTabKey;
struct ManagedFeatureKey;
struct QuestGroupKey;
struct QuestGroupName;
struct QuestMemberIndex;
struct SeasonKey;
struct UnlockContentKey;
struct VeskPassKey;
struct VeskPassRewardGroupKey;
struct VeskPassRewardKey;

// ShopKeys.h
struct BadgeKey;
struct CashShopInterruptionKey;
struct CashShopProductKey;
struct CashShopRoamingModeButtonKey;
struct FunctionalItemKey;
struct ItemStoreKey;
struct ItemStoreSalePoolKey;
struct MarketItemKey;
struct MembershipKey;
struct MembershipPeriodicBenefitKey;
struct MerchandiseGroupKey;
struct MerchandiseKey;
struct MerchandiseLiteMembershipKey;
struct MerchandiseMembershipKey;
struct ProfileCardBackgroundKey;
struct ReferenceSalePoolKey;
struct RewardTableKey;
struct SeasonCurrencyKey;

// TimeValues.h
struct Hours;
struct Milliseconds;
struct Seconds;
struct UtcSeconds;
struct UtcTime;

// VillageKeys.h
struct IslandId;
struct IslandTitle;
struct RegionId;
struct ResourcePropCollectRewardKey;
struct ResourcePropGroupKey;
struct ResourcePropKey;
struct RestrictAreaKey;
// Declared as a struct, unlike the enumerations at the top, so it cannot be used as a case label
// or cast like one of them.
struct RestrictAreaType;
struct RoadTileCatalogKey;
struct SiteDecoBlueprintKey;
struct SiteGroupIndex;
struct SiteTileCatalogKey;
struct VillageGuid;
struct VillageInteractionObjectKey;
struct VillageLayoutName;
struct VillageSiteIndex;
struct WorldId;

}
