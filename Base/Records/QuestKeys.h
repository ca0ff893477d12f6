/*
 * Identifies quests by group and member and tracks how far a group has come. QuestKey holds the
 * group as a number and can be ordered; QuestNameKey holds it by name and can only be compared for
 * equality. QuestGroupProgress condenses the state of a whole group into one symbol, which Parse
 * turns back into the same state. The hash and JSON specialisations at the end make the keys
 * usable in unordered containers and in JSON.
 */
#pragma once

#include <compare>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "Base/Types/ProgressKeys.h"

// Quests come in groups, whose members are played one after the other.
namespace Nimb::Base {

// The order of the two fields matters, because the defaulted comparison goes through them as
// declared.
struct QuestKey {
    QuestGroupKey Group;
    QuestMemberIndex Member;

    constexpr QuestKey() = default;
    constexpr QuestKey(QuestGroupKey group, QuestMemberIndex member) : Group(group), Member(member) {}
    constexpr QuestKey(const std::pair<QuestGroupKey, QuestMemberIndex>& pair) : QuestKey(pair.first, pair.second) {}
    // Gives the first quest of any group, whereas IsFirst also asks for the first group: First of
    // a later group is not IsFirst.
    static constexpr QuestKey First(QuestGroupKey group) { return {group, QuestMemberIndex::First}; }

    constexpr bool IsFirst() const { return Group.IsFirst() && Member.IsFirst(); }
    // Stays within the group; neither Next nor Prev moves on to a neighbouring one.
    constexpr QuestKey Next() const { return {Group, Member.Next()}; }
    constexpr QuestKey Prev() const { return {Group, Member.Prev()}; }
    constexpr std::pair<int, int> Untype() const { return {Group.GetValue(), Member.GetValue()}; }
    // "12:3"
    std::string ToString() const { return Group.ToString() + ":" + Member.ToString(); }

    // Compares the group first and the member only on a tie, so 12:1 is later than 11:9.
    constexpr auto operator<=>(const QuestKey&) const = default;
    constexpr bool IsLaterThan(const QuestKey& other) const { return *this > other; }
    constexpr bool IsSameOrLaterThan(const QuestKey& other) const { return *this >= other; }
    constexpr bool IsSameOrEarlierThan(const QuestKey& other) const { return *this <= other; }
    constexpr bool IsEarlierThan(const QuestKey& other) const { return *this < other; }
};

// The form of the data tables, which know groups by name.
struct QuestNameKey {
    QuestGroupName GroupName;
    QuestMemberIndex Member;

    QuestNameKey() = default;
    QuestNameKey(QuestGroupName groupName, QuestMemberIndex member) : GroupName(groupName), Member(member) {}
    QuestNameKey(const std::pair<QuestGroupName, QuestMemberIndex>& pair) : QuestNameKey(pair.first, pair.second) {}

    // Of "Name:3". Throws a FormatException for anything else.
    static QuestNameKey Deserialize(std::string_view text);
    // The inverse of Deserialize, and also the text that goes into JSON.
    std::string Serialize() const { return GroupName.ToString() + ":" + Member.ToString(); }
    std::string ToString() const { return Serialize(); }
    bool operator==(const QuestNameKey&) const = default;
};

// How far a group has come. It is stored as a single character.
struct QuestGroupProgress {
    // The member that is being played.
    std::optional<QuestMemberIndex> OnProgress;
    // No constructor sets this together with OnProgress. Where both are set, OnProgress decides in
    // IsMemberCompleted and ToSymbol.
    bool IsCompleted = false;

    // Declared here and defined below the struct, since a constexpr member of the struct's own
    // type needs the type to be complete.
    static const QuestGroupProgress NotStarted;
    static const QuestGroupProgress Completed;

    constexpr QuestGroupProgress() = default;
    constexpr explicit QuestGroupProgress(QuestMemberIndex onProgress) : OnProgress(onProgress) {}
    // False means not started, and equals a default-constructed progress.
    constexpr explicit QuestGroupProgress(bool isCompleted) : IsCompleted(isCompleted) {}

    constexpr bool IsOnProgress() const { return OnProgress.has_value(); }
    constexpr bool IsNotStarted() const { return !IsOnProgress() && !IsCompleted; }
    // With member 3 being played, member 2 is completed but 3 itself is not. Without a member
    // being played, the answer is the same for the whole group.
    constexpr bool IsMemberCompleted(QuestMemberIndex member) const {
        return OnProgress ? *OnProgress > member : IsCompleted;
    }

    // 'x' before the group starts, 'o' when it is complete, and in between the member, counted on from '0'.
    constexpr char16_t ToSymbol() const {
        if (OnProgress) return OnProgress->ToFlagStateChar();
        return IsCompleted ? u'o' : u'x';
    }
    static constexpr QuestGroupProgress Parse(char16_t symbol) {
        // The two letters have to be ruled out first, as whatever remains is read as a member.
        if (symbol == u'o') return QuestGroupProgress(true);
        return symbol == u'x' ? QuestGroupProgress(false) : QuestGroupProgress(QuestMemberIndex::Parse(symbol));
    }
    std::string ToString() const;
    constexpr bool operator==(const QuestGroupProgress&) const = default;
};
inline constexpr QuestGroupProgress QuestGroupProgress::NotStarted{false};
inline constexpr QuestGroupProgress QuestGroupProgress::Completed{true};

}

// Has to be visible before an unordered container of these keys is first used, as does the one
// below.
template <>
struct std::hash<Nimb::Base::QuestKey> {
    std::size_t operator()(const Nimb::Base::QuestKey& key) const noexcept;
};
template <>
struct std::hash<Nimb::Base::QuestNameKey> {
    std::size_t operator()(const Nimb::Base::QuestNameKey& key) const noexcept;
};

namespace Nimb::Engine {

// Declared without a body, which is enough to specialise it and spares this header the include of
// JsonForm.h.
template <class T>
struct JsonForm;

template <>
struct JsonForm<Base::QuestNameKey> {
    static void Read(JsonReader& reader, Base::QuestNameKey& value);
    static void Write(JsonWriter& writer, const Base::QuestNameKey& value);
};

}
