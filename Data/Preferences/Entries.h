/*
 * Declares the rows that the preference tables hold. An entry derives from KeyEntry for its key
 * column, and those with further columns add a Describe that lists them; an entry without one is a
 * bare mark whose presence is the information. Members that are columns have plain types, because
 * EntryTable can store just numbers, flags, text, bytes and GUIDs, and small accessors turn the
 * raw values into typed ones. Keys made of several parts go through a KeyForm that writes them as
 * one text.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Base/Time/GameDate.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/CostumeTypes.h"
#include "Base/Types/LocalPushNotificationType.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Preferences/KeyEntry.h"

// The records that an account keeps on the device. Each type names its table, so neither a type nor a column that has
// shipped can be renamed.
namespace Nimb::Data {

enum class DotFlagType { NewDot, GreenDot };

// A tab is a store together with a category. The defaulted comparison looks at both, and the hash
// at the end of this header must agree with it.
struct CostumeShopTab {
    ItemStoreKey Store;
    CostumeCategoryType Category = CostumeCategoryType::Hair;
    bool operator==(const CostumeShopTab&) const = default;
};
// "Summer/Dress"
template <>
struct KeyForm<CostumeShopTab> {
    static std::string Store(const CostumeShopTab& tab);
    static CostumeShopTab Load(const std::string& text);
};

using MidEntry = KeyEntry<Mid>;

// Entries of one column: a mark that is there or not.
struct FollowUserMidEntry : MidEntry {};
// Has the same key type as the entry above but is a type of its own, and so gets a table of its
// own. An alias in its place would merge the two lists.
struct FollowerUserMidEntry : MidEntry {};
struct NewBadgeItemEntry : KeyEntry<BadgeKey> {};
struct NewCostumeItemEntry : KeyEntry<CostumeItemKey> {};
struct NewProfileCardBackgroundItemEntry : KeyEntry<ProfileCardBackgroundKey> {};
struct NewPublishedBlueprintEntry : KeyEntry<BlueprintGuid, "Guid"> {};
struct NewBlueprintEntryV2 : KeyEntry<BlueprintItemGuid, "ItemId"> {};
struct NewVillageBuffEntry : KeyEntry<BuildingVillageBuffKey> {};
struct PostcardEntry : KeyEntry<PostcardKey> {};
struct NewBlockEntry : KeyEntry<BlockKey> {};
struct NewInventoryBlockEntry : KeyEntry<BlockKey> {};
struct NewInventoryFunctionalItemEntryV2 : KeyEntry<FunctionalItemKey> {};
struct BlockFirstUseEntry : KeyEntry<BlockKey> {};
struct CheckedEventKeyEntry : KeyEntry<EventKey> {};
struct CheckedCostumeShopTabEntry : KeyEntry<CostumeShopTab> {};
struct KickedGameModeKeyEntry : KeyEntry<GameModeKey> {};
struct SomeoneVillageOwnerMypoTalkEntry : KeyEntry<Mid> {};
struct BlueprintCategoryHeadTextTypeFirstEnterEntry : KeyEntry<Guid> {};
struct NewBlueprintPresetThemeEntry : KeyEntry<BlueprintPresetThemeKey> {};
struct PipoCollectionBookEntry : KeyEntry<PipoCollectionKey> {};
struct UpdateBlockGroupEntry : KeyEntry<BlockGroupKey, "BlockGroupKey"> {};
struct SpecialBlockMachineSeenEntry : KeyEntry<SpecialBlockMachineKey, "SpecialBlockMachineKey"> {};
// Merchandise and memberships alike.
struct MerchandiseEntry : KeyEntry<InternedText> {};
// The key of a preset category or the GUID of a custom one.
struct NewBlueprintCategoryEntry : KeyEntry<InternedText> {};
// The key column is declared as primary key whether or not it gets an index of its own, so a GUID
// still cannot appear twice.
struct BlueprintLikeEntryV2 : KeyEntry<BlueprintGuid, "Guid"> {
    static constexpr bool WithoutIndex = true;
};
struct BlueprintPurchaseEntryV2 : KeyEntry<BlueprintGuid, "Guid"> {
    static constexpr bool WithoutIndex = true;
};

// FlagType is a plain int since a column cannot hold an enum; EntryTable would throw on one.
struct BuildingRedDotStateEntry : KeyEntry<BuildingKey> {
    int FlagType = 0;
    static void Describe(Record<BuildingRedDotStateEntry>& record);
};

// Unlike a bare mark, a row here can also say no: a row with false differs from no row at all.
struct PlayMapLikeEntry : KeyEntry<PlayMapGuid, "Guid"> {
    bool IsLike = false;
    static void Describe(Record<PlayMapLikeEntry>& record);
};

struct SpecialBlockMachineDailySeenEntry : KeyEntry<SpecialBlockMachineKey, "SpecialBlockMachineKey"> {
    int SeenGameDate = 0;
    static void Describe(Record<SpecialBlockMachineDailySeenEntry>& record);
};

struct CashShopInterruptionDailySeenEntry : KeyEntry<CashShopInterruptionKey> {
    int SeenPackageCount = 0;
    int LastSeenDate = 0;
    static void Describe(Record<CashShopInterruptionDailySeenEntry>& record);
};

// The date is stored as its raw number; CheckedDate wraps it for callers, so the column stays an
// integer.
struct NewAchievementEntry : KeyEntry<AchievementGroupKey> {
    int LastCheckedDate = 0;
    GameDate CheckedDate() const { return GameDate(LastCheckedDate); }
    static void Describe(Record<NewAchievementEntry>& record);
};

// Shared base for entries that pair a key with a level. Column names the key column, which differs
// between the entries below.
template <class TypedKey, FixedText Column = "Key">
struct LevelEntry : KeyEntry<TypedKey, Column> {
    int Level = 0;

    // A template over the final entry, because the record belongs to the derived type and not to
    // this base.
    template <class Entry>
    static void Describe(Record<Entry>& record) {
        KeyEntry<TypedKey, Column>::Describe(record);
        record.Field("Level", &Entry::Level);
    }
};
struct LastCheckedPipoLevelInShopEntry : LevelEntry<PerkKey, "PerkKey"> {};
struct LastCheckedShopMasteryMaxLevelEntry : LevelEntry<BuildingKey, "BuildingKey"> {};
struct ShopTeamMasteryLevelEntry : LevelEntry<BuildingKey> {};

// Index is the slot and the key of the row; Key is the number of the block and may repeat.
struct BlockFavoriteEntry {
    int Index = 0;
    int Key = 0;
    static void Describe(Record<BlockFavoriteEntry>& record);
};

// Names its key form explicitly instead of taking the default one. Bytes holds the encoded
// structure and is compared as a whole to detect changes.
struct AttractionAutoSaveEntry : KeyEntry<SegmentGuid, "SegmentGuid", GuidKeyForm<SegmentGuid>> {
    std::vector<std::uint8_t> Bytes;
    static void Describe(Record<AttractionAutoSaveEntry>& record);
};

struct PlayMapAutoSaveEntry : KeyEntry<PlayMapGuid, "Guid"> {
    std::vector<std::uint8_t> Bytes;
    static void Describe(Record<PlayMapAutoSaveEntry>& record);
};

// Keeps times and the type as raw numbers, with NotificationId as the key because it is described
// first.
struct PushNotificationEntry {
    int NotificationId = 0;
    int NotificationTypeInt = 0;
    std::int64_t FireTimeRaw = 0;
    std::int64_t ReserveTimeRaw = 0;

    LocalPushNotificationType NotificationType() const {
        // The cast checks no range: a number that is no known type comes back as an enum value
        // without a name.
        return static_cast<LocalPushNotificationType>(NotificationTypeInt);
    }
    UtcTime FireTime() const { return UtcTime(FireTimeRaw); }
    UtcTime ReserveTime() const { return UtcTime(ReserveTimeRaw); }
    static void Describe(Record<PushNotificationEntry>& record);
};

// The type of the log is the key, so there is one row for each type and a newer one replaces it
// when written with replace.
struct ForceQuittedContentsInfoLogEntry : KeyEntry<ContentsInfoLogType> {
    std::string Guid;
    std::string OptionalArgument;

    ContentsInfoLogType ContentsLogType() const { return KeyIn(*this); }
    // Engine::Guid is spelled out because the member Guid hides the type here. The result is empty
    // when the text does not parse.
    std::optional<Engine::Guid> ContentsGuid() const { return Engine::Guid::TryParse(Guid); }
    static void Describe(Record<ForceQuittedContentsInfoLogEntry>& record);
};

}

template <>
struct std::hash<Nimb::Data::CostumeShopTab> {
    // Equal tabs have equal stores and categories and so equal hashes, as unordered containers
    // require.
    std::size_t operator()(const Nimb::Data::CostumeShopTab& tab) const noexcept {
        return std::hash<Nimb::Base::ItemStoreKey>()(tab.Store) ^ static_cast<std::size_t>(tab.Category);
    }
};
