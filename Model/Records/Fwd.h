#pragma once

#include "Base/Geometry/Fwd.h"
#include "Base/Time/Fwd.h"
#include "Base/Types/Fwd.h"
#include "Data/Preferences/Fwd.h"
#include "Data/Tables/Fwd.h"
#include "Data/Texts/Fwd.h"
#include "Protocol/Fwd.h"

// What the server last said about the player. One RecordCollection holds it for as long as the main scene lives. Its
// records are changed in place and never replaced, so everybody else holds plain references to them.
// A std::shared_ptr holds what several keep across frames, or what moves from one set to another: SegmentRecord,
// BlueprintRecord and all kinds of it, StructureModelRecord, AttractionInfoRecord, AttractionAltBlockRecord,
// ArchivedAttractionRecord, PerkPipoRecord and PlayMapInfoRecord.
namespace Nimb::Model {

using namespace Engine;
using namespace Base;
using namespace Data;

struct LoginResult;
struct RecordCollection;

// Items
class BadgeInventory;
class CostumeItemInventory;
class FunctionalItemInventory;
class MannequinBlockInventory;
class ProfileCardBackgroundInventory;
class SpecialBlockInventory;
template <class Key>
class InventoryBase;

// Currencies
class DisplayRecordValue;
class SeasonCurrencyRecordSet;
class TimeCurrencyRecord;
struct TimeCurrency;
struct WalletRecord;

// The player, and others in short
class ManagedFeatureRecord;
class TutorialFlagRecord;
class UserAbilityLevelRecord;
class UserAbilityRecord;
struct CreatorSimpleRecord;
struct HomeAddress;
struct MiscRecord;
struct MypoRecord;
struct SimpleUserRecord;
struct UserInfoRecord;
struct UserRecord;

// Villages and their buildings
class HappinessPointRecord;
class HomeMissionCollectingRecordSet;
class SegmentRecordSet;
class VillageBuffRecord;
struct SegmentRecord;
struct VillageInfo;
struct VillageLikeCountRecord;
struct VillageRecord;
struct VillageSimpleRecord;

// Attractions
class ArchivedAttractionRecordSet;
class AttractionAltBlockRecord;
struct ArchivedAttractionInfo;
struct ArchivedAttractionRecord;
struct AttractionAltBlockInfo;
struct AttractionInfoRecord;
struct PlacedArchivedAttractionRecord;
struct StructureModelRecord;

// Sites, robots, shops and mannequins
class CleanRobotRecord;
class CleanRobotRecordSet;
class PipoMannequinRecordSet;
class SendSpecialBlockGiftAvailableRecord;
class ShopProductionRecord;
class SiteCleanRecordSet;
class SiteGroupUnlockRecord;
enum class WorkStateType;
struct CleanRobotSetCountState;
struct PipoMannequinRecord;
struct PipoMannequinState;
struct PurchaseGreenEssenceResultItem;
struct SiteCleanRecord;

// Blueprints and blocks
class BlockUnlockInfoRecord;
class BlueprintBuildModeRecordSet;
class BlueprintItemRecordNameProvider;
class BlueprintItemRecordSet;
class PublishedBlueprintRecordRepoCache;
class PublishedBlueprintRecordSet;
class TutorialBuildModeRecordSet;
class UserPublishedBlueprintRecordRepo;
enum class BlueprintState;
enum class BlueprintType;
struct BlockPackageRecord;
struct BlueprintBuildModeRecord;
struct BlueprintItemRecord;
struct BlueprintRecord;
struct MagazineBlueprintRecord;
struct PresetBlueprintRecord;
struct PublishedBlueprintRecord;
struct TutorialRecordBuildMode;

// Progress and quests
class AccountAchievementRecordSet;
class AccumulatedCountRecordSet;
class AchievementRecordSet;
class CollectingBookRewardRecord;
class DailyMissionRecordSet;
class PlayConditionRecord;
class QuestRecord;
class QuestRecordSet;
struct AccumulatedCountRecord;
struct AchievementMemberRecord;
struct DailyMissionRecord;

// Shops
class CashShopPurchaseRecord;
class CashShopScriptRecord;
class ItemStoreBuyCountRecord;
class LiteMembershipRecord;
class MembershipRecord;
class SpecialBlockGachaDailyLimitRecordSet;
enum class MembershipSubscriptionStatus;
struct IMembershipChecker;
struct LiteMembershipPurchaseInfo;
struct MembershipPurchaseInfo;
struct PackagePurchaseInfo;
struct PeriodicPurchaseInfo;
struct SpecialBlockGachaDailyLimitRecord;
struct SpecialBlockTutorialGachaRecord;
struct VeskMasterRewardRecord;
struct VeskPassRecord;

// Other players
class CityRatingRecommendListRecord;
class CityTourEntryRecordSet;
class CityTourRecord;
class ReceiveSpecialBlockGiftAvailableRecord;
class RepresentativeImageRecord;
enum class CityRatingRoundState;
enum class CityTourPerkPipoStatus;
enum class CityTourState;
struct CityRatingInfo;
struct CityRatingProfileModel;
struct CityTourEntryRecord;
struct FollowingCountRecord;
struct FriendInvitationRecord;
struct GiftLogRecord;
struct ISocialLogRecord;
struct SocialLogRecord;
template <class Log>
class LogRecordRepo;
using GiftLogRecordRepo = LogRecordRepo<GiftLogRecord>;
using SocialLogRecordRepo = LogRecordRepo<SocialLogRecord>;

// Pipos and play maps
class FavoritePlayMapRecordSet;
class PerkPipoRecordSet;
class PipoCollectionRecordSet;
class PipoFirstCollectRewardRecord;
class PlayMapInfoRecordSet;
enum class PerkPipoLockStatus;
enum class PipoBusyState;
enum class PlayMapStatus;
enum class PlayRoomStatus;
struct FavoritePlayMapRecord;
struct PerkPipoRecord;
struct PipoCollectionRecord;
struct PlayMapInfoRecord;
struct PlayRoomInfoRecord;

// Events
class EventMissionMapRecord;
class EventRecordSet;
struct EventAttendanceRecord;
struct EventMissionGroupRecord;
struct EventMissionMemberRecord;
struct EventMissionRecord;
struct EventMissionTarget;

// Creators and magazines
class CreatorChallengeRecord;
class CustomMagazineCategoryListRecord;
enum class CustomMagazineCategoryType;
struct CreatorBlueprintSummaryRecord;
struct CreatorLicenseRecord;
struct CreatorRewardRecord;
struct CustomMagazineCategoryInfoRecord;

}
