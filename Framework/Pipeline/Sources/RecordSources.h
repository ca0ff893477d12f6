/*
 * Declares what a view can be about and what it can be told of it. An option struct wraps one
 * record, and its C++ type picks the factory by which Builder::Add makes the matching source. The
 * plug structs are mostly empty: their type alone says which value a pipeline asks for, and a
 * source answers the plugs it knows. Records come in either as copies or as shared pointers, which
 * decides whether a source can see later changes through its option. The two player sources share
 * one base, which also reads the records of the one who plays.
 */
#pragma once

#include "Base/Records/PipoAppearance.h"
#include "Base/Types/PlayMapKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Pipeline/Sources/RecordSource.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Model/Records/PlayMaps/PlayRoomInfoRecord.h"
#include "Model/Records/Players/UserSummaries.h"
#include "Model/Records/Village/CleanRobots.h"

// Views that show one player, Pipo, robot, play map or room:
//     _pipelineSystemFactory.Build(view).Add(SourceOption_SimpleUserRecord{user}).Connect();
namespace Nimb::Framework {

struct SourceOption_CleanRobotRecord {
    // A copy, so it stays as it was when the option was made.
    Model::CleanRobotRecord CleanRobotRecord;
};
struct CleanRobotCompleteTimePlugDef : PlugDef {};
struct CleanRobotFromToTimePlugDef : PlugDef {};

class CleanRobotRecordSource : public RecordSource {
public:
    // Takes the set beside the option, since the copy in the option goes stale: work that is set
    // on the robot later has to show at the next connect.
    CleanRobotRecordSource(const SourceOption_CleanRobotRecord& option, const CleanRobotRecordSet& robots);
};

struct SourceOption_PerkPipoRecord {
    std::shared_ptr<Model::PerkPipoRecord> PerkPipoRecord;
};
// Unlike a plain plug, a button plug carries the button of the view. Its value is sent at a click
// and not at the connect.
struct PerkPipoButtonClickPlugDef : ButtonPlugDef {};
struct PerkPipoBusyStatePlugDef : PlugDef {};

class PerkPipoRecordSource : public RecordSource {
public:
    explicit PerkPipoRecordSource(const SourceOption_PerkPipoRecord& option);
};

struct SourceOption_CostumeAppearance {
    PipoCostumeAppearance CostumeAppearance;
};
// A type of its own, although both options tell of looks: factories are found by the option's
// type, so two kinds of data need two structs.
struct SourceOption_PipoPresetKey {
    Base::PipoPresetKey PipoPresetKey;
};
// The looks of a Pipo, in whatever form the view's source has them.
struct MypoCostumeAppearancePlugDef : PlugDef {};

class CostumeAppearanceSource : public RecordSource {
public:
    explicit CostumeAppearanceSource(const SourceOption_CostumeAppearance& option);
};
class PipoPresetKeySource : public RecordSource {
public:
    explicit PipoPresetKeySource(const SourceOption_PipoPresetKey& option);
};

struct SourceOption_SimpleUserRecord {
    Model::SimpleUserRecord SimpleUserRecord;
};
// Knows where the player lives and looks like as well.
struct SourceOption_UserInfoRecord {
    Model::UserInfoRecord UserInfoRecord;
};
struct UserMidButtonClickPlugDef : ButtonPlugDef {};
struct SimpleUserButtonClickPlugDef : ButtonPlugDef {};
struct SimpleUserAddressButtonClickPlugDef : ButtonPlugDef {};
struct UserNamePlugDef : PlugDef {};
struct UserLevelPlugDef : PlugDef {};
struct UserVeskMasterLevelPlugDef : PlugDef {};
struct SerialTagPlugDef : PlugDef {};
struct IsOtherPlayerUserPlugDef : PlugDef {};
struct UserMidPlugDef : PlugDef {};
struct CreatorGradePlugDef : PlugDef {};

// Of the one who plays, the newest grade and looks are told.
class SimpleUserSource : public RecordSource {
public:
    // Passes no info, so for anyone but the player the looks are unknown, and connecting the looks
    // plug throws.
    SimpleUserSource(const SourceOption_SimpleUserRecord& option, const UserRecord& player, const MypoRecord& mypo)
        : SimpleUserSource(option.SimpleUserRecord, std::nullopt, player, mypo) {}

protected:
    SimpleUserSource(SimpleUserRecord user, std::optional<UserInfoRecord> info, const UserRecord& player,
                     const MypoRecord& mypo);

private:
    void GiveClicks();
    void GiveNames();
    void GiveLooks();
    bool IsPlayer() const;

    // Both copies are fixed once the source is made. Whatever must be newer has to be read from
    // the two references below.
    const SimpleUserRecord _user;
    const std::optional<UserInfoRecord> _info;
    // Not owned: this record and the next must outlive the source.
    const UserRecord& _player;
    const MypoRecord& _mypo;
};
// Hands the base the short record and the whole one, so the plugs of SimpleUserSource work here
// too, and the looks can be told for other players as well.
class UserInfoSource : public SimpleUserSource {
public:
    UserInfoSource(const SourceOption_UserInfoRecord& option, const UserRecord& player, const MypoRecord& mypo)
        : SimpleUserSource(option.UserInfoRecord.User, option.UserInfoRecord, player, mypo) {}
};

struct SourceOption_PlayMapInfoRecord {
    std::shared_ptr<const Model::PlayMapInfoRecord> PlayMapInfoRecord;
};
struct PlayMapNamePlugDef : PlugDef {};
struct PlayMapDescPlugDef : PlugDef {};
struct PlayMapLikePlugDef : PlugDef {};
struct PlayMapSizePlugDef : PlugDef {};
struct PlayMapPlayerCountPlugDef : PlugDef {};
struct PlayMapThumbnailPlugDef : PlugDef {};
struct PlayMapPlayCountPlugDef : PlugDef {};
struct PlayMapExistThumbnailPlugDef : PlugDef {};

// Brings the pictures of play maps, and keeps them. Whoever shows one has a share in it.
struct IPlayMapTextureRepo {
    virtual ~IPlayMapTextureRepo() = default;
    virtual Task<std::shared_ptr<Texture>> GetTextureAsync(PlayMapGuid map, std::string imageUrl) = 0;
};

class PlayMapInfoRecordSource : public RecordSource {
public:
    // The textures are optional, so the source can be made where no repo is bound.
    PlayMapInfoRecordSource(const SourceOption_PlayMapInfoRecord& option, Optional<IPlayMapTextureRepo> textures);
};

struct SourceOption_PlayRoomInfoRecord {
    // Shared and not copied: when the owner changes the record, the next connect shows it, such as
    // "3 / 8" once the player count is set to 3.
    std::shared_ptr<const Model::PlayRoomInfoRecord> PlayRoomInfoRecord;
};
struct PlayRoomNamePlugDef : PlugDef {};
struct PlayRoomPlayCodePlugDef : PlugDef {};
struct PlayRoomPlayerCountPlugDef : PlugDef {};

class PlayRoomInfoRecordSource : public RecordSource {
public:
    explicit PlayRoomInfoRecordSource(const SourceOption_PlayRoomInfoRecord& option);
};

namespace RecordSourceInstaller {

// A factory must be bound for an option before a view adds it, or Builder::Add throws a
// KeyNotFoundException. A new option struct therefore needs a binding too.
void InstallBindings(Container& container);

}

}
