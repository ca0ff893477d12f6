/*
 * Gathers the records of one player in a single aggregate that goes from the login into the
 * container. A caller names the members it has in a designated initializer, and the others take
 * the defaults written beside them. Members have to be named in the order of their declaration, so
 * reordering them affects callers too. InstallBindings receives the collection by value and
 * returns a reference, so later changes have to go through what it returns or binds, not through a
 * copy the caller kept.
 */
#pragma once

#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Blueprints/CustomMagazineCategoryRecords.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Cities/RepresentativeImageRecord.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Pipos/PipoCollectionRecords.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Model/Records/Players/AbilityRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Model/Records/Progress/AccountAchievementRecordSet.h"
#include "Model/Records/Progress/AccumulatedCountRecordSet.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Model/Records/Progress/CollectingBookRewardRecord.h"
#include "Model/Records/Progress/DailyMissionRecordSet.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Records/Shops/CashShopPurchaseRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Model/Records/Shops/SpecialBlockGachaRecords.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/ShopProductionRecord.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Model {

// All that the server has said about the player. What is not given is empty:
//     RecordCollection{.User = UserRecord(answer.user()), .Wallet = WalletRecord(answer.currencyinfos())}
struct RecordCollection {
    // Has no initializer of its own, unlike the members below. It must stay above
    // PerkPipoRecordSet, whose default reads User.Mid, because members are initialized in the
    // order of their declaration.
    UserRecord User;
    // The type is written with Model:: because the member has the same name, which hides the type
    // inside the struct. The = {} gives a member that the caller leaves out its default value.
    Model::MypoRecord MypoRecord = {};
    Model::VeskMasterRewardRecord VeskMasterRewardRecord = {};
    Model::CreatorRewardRecord CreatorRewardRecord = {};
    WalletRecord Wallet = {};
    Model::TimeCurrencyRecord TimeCurrencyRecord = {};
    Model::SpecialBlockInventory SpecialBlockInventory = {};
    Model::MannequinBlockInventory MannequinBlockInventory = {};
    // A spelled-out constructor call also works where the default constructor is explicit, which =
    // {} does not.
    Model::FunctionalItemInventory FunctionalItemInventory = Model::FunctionalItemInventory();
    Model::PublishedBlueprintRecordSet PublishedBlueprintRecordSet = {};
    Model::BlueprintItemRecordSet BlueprintItemRecordSet = {};
    Model::CostumeItemInventory CostumeItemInventory = {};
    Model::UserAbilityLevelRecord UserAbilityLevelRecord = {};
    // By default each group of quests counts as not started.
    Model::QuestRecordSet QuestRecordSet = {};
    Model::VillageRecord VillageRecord = {};
    Model::ShopProductionRecord ShopProductionRecord = {};
    // Built from the id of the user given in the same initializer. When a caller names this
    // member, the default is not evaluated, and the id in it is up to the caller.
    Model::PerkPipoRecordSet PerkPipoRecordSet = Model::PerkPipoRecordSet(User.Mid);
    Model::TutorialBuildModeRecordSet TutorialBuildModeRecordSet = {};
    Model::BlueprintBuildModeRecordSet BlueprintBuildModeRecordSet = {};
    // Empty, it reads as a count of 0 for each key, though GetRecord throws for a key without
    // counters.
    Model::AccumulatedCountRecordSet AccumulatedCountRecordSet = {};
    Model::BlockUnlockInfoRecord BlockUnlockInfoRecord = {};
    Model::MiscRecord MiscRecord = {};
    Model::CleanRobotRecordSet CleanRobotRecordSet = {};
    Model::VillageBuffRecord VillageBuffRecord = {};
    Model::CityTourEntryRecordSet CityTourEntryRecordSet = {};
    Model::CashShopScriptRecord CashShopScriptRecord = {};
    Model::CashShopPurchaseRecord CashShopPurchaseRecord = {};
    Model::TutorialFlagRecord TutorialFlagRecord = {};
    Model::CollectingBookRewardRecord CollectingBookRewardRecord = {};
    Model::CustomMagazineCategoryListRecord CustomMagazineCategoryListRecord = {};
    // The default comes from a factory call and not from empty braces, so leaving this member out
    // runs Create(true).
    Model::CreatorChallengeRecord CreatorChallengeRecord = Model::CreatorChallengeRecord::Create(true);
    Model::SpecialBlockGachaDailyLimitRecordSet SpecialBlockGachaDailyLimitRecordSet = {};
    Model::PipoCollectionRecordSet PipoCollectionRecordSet = {};
    Model::PipoFirstCollectRewardRecord PipoFirstCollectRewardRecord = {};
    Model::SpecialBlockTutorialGachaRecord SpecialBlockTutorialGachaRecord = {};
    Model::VeskPassRecord VeskPassRecord = {};
    // Empty, GetProgress gives {0, 0} and both flags for the rewards of all missions are false.
    Model::DailyMissionRecordSet DailyMissionRecordSet = {};
    Model::MembershipRecord MembershipRecord = {};
    Model::HomeMissionCollectingRecordSet HomeMissionCollectingRecordSet = {};
    Model::ManagedFeatureRecord ManagedFeatureRecord = {};
    Model::CityRatingRecommendListRecord CityRatingRecommendListRecord = {};
    Model::SocialLogRecordRepo SocialLogRecordRepo = {};
    Model::GiftLogRecordRepo GiftLogRecordRepo = {};
    Model::ReceiveSpecialBlockGiftAvailableRecord ReceiveSpecialBlockGiftAvailableRecord = {};
    Model::EventRecordSet EventRecordSet = {};
    Model::FollowingCountRecord FollowingCountRecord = {};
    Model::RepresentativeImageRecord RepresentativeImageRecord = {};
    Model::SeasonCurrencyRecordSet SeasonCurrencyRecordSet = {};
    Model::LiteMembershipRecord LiteMembershipRecord = {};
    Model::PlayMapInfoRecordSet PlayMapInfoRecordSet = {};
    // Has no constructor that takes an answer: it starts empty, and Update fills it.
    Model::AchievementRecordSet AchievementRecordSet = {};
    Model::ProfileCardBackgroundInventory ProfileCardBackgroundInventory = {};
    Model::BadgeInventory BadgeInventory = {};
    // Empty, its operator gives the start of 1970 for each key, which stands for a reward not
    // taken.
    Model::AccountAchievementRecordSet AccountAchievementRecordSet = {};
    Model::VillageLikeCountRecord VillageLikeCountRecord = {};
    Model::FriendInvitationRecord FriendInvitationRecord = {};

    // A player who has nothing yet.
    static RecordCollection CreateEmpty(UserRecord user) { return {.User = std::move(user)}; }

    // The player as others see one.
    SimpleUserRecord ToSimpleUserRecord() const { return User.ToSimple(); }
    // Combines three members, so a collection made by CreateEmpty takes the home address and the
    // costume from default records. The names in the body mean the members, not the types.
    UserInfoRecord ToUserInfoRecord() const {
        return {ToSimpleUserRecord(), VillageRecord.HomeAddress(), MypoRecord.PipoCostumeAppearance};
    }
};

// What the login brings.
struct LoginResult {
    // The main scene takes them over.
    RecordCollection Records;
    // Where the player's village lies.
    Base::IslandTitle IslandTitle;
    // Goes along with every later request.
    std::string SessionToken;
};

namespace RecordCollectionInstaller {

// The container keeps the collection and binds each record, the player's id as "PlayerMid", and the records that follow
// from others.
RecordCollection& InstallBindings(Container& container, RecordCollection records);

}

}
