#pragma once

#include "Data/Texts/TextFormatter.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Model {

// Who the player is.
struct UserRecord : INamedUser {
    Base::Mid Mid;
    std::string Name;
    // Of the home.
    Base::Level Level;
    Base::SerialTag SerialTag;
    Base::Level VeskMasterLevel;
    CreatorSimpleRecord Creator;

    UserRecord() = default;
    explicit UserRecord(const Protocol::ProtoSimpleUser& user);
    UserRecord(Base::Mid mid, std::string name, Base::Level level, Base::SerialTag serialTag,
               Base::Level veskMasterLevel, CreatorGrade creatorGrade = CreatorGrade::None, CreatorExp creatorExp = {})
        : Mid(mid),
          Name(std::move(name)),
          Level(level),
          SerialTag(serialTag),
          VeskMasterLevel(veskMasterLevel),
          Creator(creatorGrade, creatorExp) {}

    std::string GetName() const override { return Name; }
    // Without the master level.
    SimpleUserRecord ToSimple() const { return {Mid, Name, Level, SerialTag, Creator.Grade, Creator.Exp}; }
    std::string ToString() const;
    static void Describe(Record<UserRecord>& record);
};

// The looks of the player's own Pipo.
struct MypoRecord {
    // Nothing when the server sends none.
    std::optional<Base::PipoCostumeAppearance> PipoCostumeAppearance;

    void SetCostumeAppearance(const Base::PipoCostumeAppearance& appearance) { PipoCostumeAppearance = appearance; }
    bool IsEquip(CostumeItemKey key) const { return PipoCostumeAppearance && PipoCostumeAppearance->IsEquip(key); }
};

struct MiscRecord {
    // When the block pieces of the residences were collected last.
    UtcTime LastBlockPieceCollectTime;
    bool HasFreeNicknameChange = false;

    MiscRecord() = default;
    explicit MiscRecord(const Protocol::ProtoMiscInfos& infos);
};

}
