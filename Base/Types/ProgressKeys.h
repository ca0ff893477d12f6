/*
 * Gives the ids of everything players progress through distinct types over a number or a text.
 * Most are bare keys, while quest groups and quest members also do arithmetic: they count from 1
 * and convert to and from the zero-based indexes of arrays. Quest members can be written as a
 * single character and read back as well. None of these steps checks a range, so callers keep
 * numbers within their table or group.
 */
#pragma once

#include "Base/Types/StrongType.h"

// What players strive for: abilities, achievements, quests, missions, events, seasons and challenges.
namespace Nimb::Base {

struct AbilityKey : StringLike<AbilityKey> {
    using StringLike::StringLike;
    // Pairs this ability with a level. The return type need only be declared here, so its
    // definition is included by the source file alone.
    AbilityLevelKey WithLevel(Level level) const;
};

// The names matter, not the numbers: AbilityGroupKey takes its text from them, so a renamed
// enumerator yields another key, while a new order changes none.
enum class AbilityGroupType { UserGreenEssenceStorageCap, UserItemInventoryCap, ShopProductionQueue };

struct AbilityGroupKey : StringLike<AbilityGroupKey> {
    using StringLike::StringLike;
    // Not explicit, so an AbilityGroupType can be passed directly where an AbilityGroupKey is
    // expected.
    AbilityGroupKey(AbilityGroupType type);
};

struct CreatorChallengeThemeKey : StringLike<CreatorChallengeThemeKey> {
    using StringLike::StringLike;
    static const CreatorChallengeThemeKey Empty;
};
inline const CreatorChallengeThemeKey CreatorChallengeThemeKey::Empty{""};

// The place of a quest group in its table, counted from 1.
struct QuestGroupKey : IntLike<QuestGroupKey> {
    using IntLike::IntLike;
    constexpr bool IsFirst() const { return GetValue() == 1; }
    constexpr QuestGroupKey Next() const { return QuestGroupKey(GetValue() + 1); }
    // Test IsFirst before stepping back: the group before 1 would be 0, which ToIndex turns into
    // -1.
    constexpr QuestGroupKey Prev() const { return QuestGroupKey(GetValue() - 1); }
    constexpr int ToIndex() const { return GetValue() - 1; }
    // The inverse of ToIndex: index 0 gives group 1, and group 5 gives index 4.
    static constexpr QuestGroupKey FromIndex(int index) { return QuestGroupKey(index + 1); }
};

// The place of a quest in its group, counted from 1.
struct QuestMemberIndex : IntLike<QuestMemberIndex> {
    using IntLike::IntLike;
    static const QuestMemberIndex First;

    constexpr bool IsFirst() const { return GetValue() == 1; }
    constexpr QuestMemberIndex Next() const { return QuestMemberIndex(GetValue() + 1); }
    constexpr QuestMemberIndex Prev() const { return QuestMemberIndex(GetValue() - 1); }
    constexpr int ToIndex() const { return GetValue() - 1; }
    static constexpr QuestMemberIndex FromIndex(int index) { return QuestMemberIndex(index + 1); }

    // The server keeps the members of a group as one character each, counting on from the digits.
    static constexpr QuestMemberIndex Parse(char16_t digit) { return QuestMemberIndex(digit - u'0'); }
    // The inverse of Parse. Member 3 becomes '3', but member 10 becomes ':', the character after
    // '9', and Parse reads it back as 58 - 48 = 10. The character is therefore not always a
    // decimal digit.
    constexpr char16_t ToFlagStateChar() const { return static_cast<char16_t>(u'0' + GetValue()); }
};
inline constexpr QuestMemberIndex QuestMemberIndex::First{1};

struct SeasonKey : StringLike<SeasonKey> {
    using StringLike::StringLike;
    static const SeasonKey Empty;
};
inline const SeasonKey SeasonKey::Empty{""};
inline bool IsEmpty(SeasonKey key) { return key == SeasonKey::Empty; }

// A period of the season pass.
struct VeskPassKey : IntLike<VeskPassKey> {
    using IntLike::IntLike;
    static const VeskPassKey None;
};
// Zero is kept for having no period, so real periods need other numbers.
inline constexpr VeskPassKey VeskPassKey::None{0};

struct VeskPassRewardGroupKey : StringLike<VeskPassRewardGroupKey> {
    using StringLike::StringLike;
    static const VeskPassRewardGroupKey None;
};
// The text is the word itself, so a test for an empty text doesn't recognise this key.
inline const VeskPassRewardGroupKey VeskPassRewardGroupKey::None{"None"};

// clang-format off
struct AccountAchievementMemberKey : StringLike<AccountAchievementMemberKey> { using StringLike::StringLike; };
struct AchievementGroupKey : StringLike<AchievementGroupKey> { using StringLike::StringLike; };
struct AchievementKey : StringLike<AchievementKey> { using StringLike::StringLike; };
struct AchievementMemberKey : StringLike<AchievementMemberKey> { using StringLike::StringLike; };
struct CreatorChallengeBlockListKey : StringLike<CreatorChallengeBlockListKey> { using StringLike::StringLike; };
struct DailyMissionKey : IntLike<DailyMissionKey> { using IntLike::IntLike; };
struct EventAttendanceKey : StringLike<EventAttendanceKey> { using StringLike::StringLike; };
struct EventGroupKey : StringLike<EventGroupKey> { using StringLike::StringLike; };
struct EventKey : StringLike<EventKey> { using StringLike::StringLike; };
struct EventMissionKey : StringLike<EventMissionKey> { using StringLike::StringLike; };
struct EventTabKey : StringLike<EventTabKey> { using StringLike::StringLike; };
struct ManagedFeatureKey : StringLike<ManagedFeatureKey> { using StringLike::StringLike; };
struct QuestGroupName : StringLike<QuestGroupName> { using StringLike::StringLike; };
struct UnlockContentKey : StringLike<UnlockContentKey> { using StringLike::StringLike; };
struct VeskPassRewardKey : StringLike<VeskPassRewardKey> { using StringLike::StringLike; };
// clang-format on

}
