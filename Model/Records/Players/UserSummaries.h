/*
 * Defines small value records that describe a player at different depths: name and levels, home
 * address, and both together with the looks of the Pipo. UserInfoRecord is composed of the other
 * two and forwards common questions to them. The records compare by value, apart from the
 * creator's, which declares no comparison.
 */
#pragma once

#include <optional>
#include <string>

#include "Base/Records/PipoAppearance.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Model/Records/Fwd.h"

// Any player in short, oneself included.
namespace Nimb::Model {

struct SimpleUserRecord {
    // Members bear the names of their types, which they hide inside the struct, so the types need
    // the Base:: prefix.
    Base::Mid Mid;
    std::string Name;
    // Of the home.
    Base::Level Level;
    // The constructor with single values does not take this one, so it stays at its default unless
    // the record comes from a ProtoSimpleUser or is set afterwards.
    Base::Level VeskMasterLevel;
    Base::SerialTag SerialTag;
    Base::CreatorGrade CreatorGrade = Base::CreatorGrade::None;
    Base::CreatorExp CreatorExp;

    SimpleUserRecord() = default;
    explicit SimpleUserRecord(const Protocol::ProtoSimpleUser& user);
    SimpleUserRecord(Base::Mid mid, std::string name, Base::Level level, Base::SerialTag serialTag,
                     Base::CreatorGrade creatorGrade, Base::CreatorExp creatorExp)
        : Mid(mid),
          Name(std::move(name)),
          Level(level),
          SerialTag(serialTag),
          CreatorGrade(creatorGrade),
          CreatorExp(creatorExp) {}

    bool HasCreatorLicense() const { return CreatorGrade != Base::CreatorGrade::None; }
    // "Bo#000042"
    std::string ToNameAndSerialTag() const;
    // Compares all fields, not just the Mid. Two records of the same player differ if one was made
    // from a profile, which gives no home level, and the other from a message with a level above
    // zero.
    bool operator==(const SimpleUserRecord&) const = default;
};

struct HomeAddress {
    Base::WorldId WorldId;
    Base::VillageGuid VillageGuid;

    constexpr HomeAddress() = default;
    constexpr HomeAddress(Base::WorldId worldId, Base::VillageGuid villageGuid)
        : WorldId(worldId), VillageGuid(villageGuid) {}
    // Explicit, so that a message is not turned into an address unnoticed.
    explicit HomeAddress(const Protocol::ProtoHomeAddress& address);
    bool operator==(const HomeAddress&) const = default;
};

struct UserInfoRecord {
    SimpleUserRecord User;
    HomeAddress Address;
    // Empty when there is no appearance to show, so check it before use.
    std::optional<PipoCostumeAppearance> Mypo;

    UserInfoRecord() = default;
    // What the message lacks stays empty.
    explicit UserInfoRecord(const Protocol::ProtoUserInfo& info);
    UserInfoRecord(SimpleUserRecord user, HomeAddress address, std::optional<PipoCostumeAppearance> mypo)
        : User(std::move(user)), Address(address), Mypo(std::move(mypo)) {}

    // Forwards to User; a default record therefore returns a default Mid and does not fail.
    Base::Mid Mid() const { return User.Mid; }
    Base::WorldId WorldId() const { return Address.WorldId; }
    std::string ToNameAndSerialTag() const { return User.ToNameAndSerialTag(); }
    bool operator==(const UserInfoRecord&) const = default;
};

// How far a player has come as a creator of blueprints.
struct CreatorSimpleRecord {
    // None means that the player has no creator license, as HasCreatorLicense in SimpleUserRecord
    // tests it.
    CreatorGrade Grade = CreatorGrade::None;
    CreatorExp Exp;

    CreatorSimpleRecord() = default;
    CreatorSimpleRecord(CreatorGrade grade, CreatorExp exp) : Grade(grade), Exp(exp) {}
    explicit CreatorSimpleRecord(const Protocol::ProtoSimpleUser& user);
    static void Describe(Record<CreatorSimpleRecord>& record);
};

Protocol::ProtoSimpleUser Marshal(const SimpleUserRecord& user);
// The results have level zero and an empty address, so they do not tell where the player lives.
UserInfoRecord ToUserInfoRecord(const Protocol::ProtoProfileTypeB& profile);
UserInfoRecord ToUserInfoRecord(const Protocol::ProtoProfileTypeC& profile);

}
