/*
 * Builds the sources for robots, pipos, users, play maps and play rooms. Their constructors only
 * store functions under plug types; these run when an entrance connects, or at a click, and read
 * what the records hold then. Give matches an entrance by the exact type of the value, so some
 * values are converted or offered in several forms. The installer pairs option types with sources,
 * and the registrar at the end lists the plugs.
 */
#include "Framework/Pipeline/Sources/RecordSources.h"

#include <fmt/format.h>

#include "Data/Texts/RichTextHelper.h"
#include "Framework/Looks/Images/ManagedTexture.h"
#include "Framework/Pipeline/Sources/SourceBuilder.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Framework {

CleanRobotRecordSource::CleanRobotRecordSource(const SourceOption_CleanRobotRecord& option,
                                               const CleanRobotRecordSet& robots) {
    // A view that is shown again tells of the robot's newest work.
    const CleanRobotGuid id = option.CleanRobotRecord.Id();
    // Only the id is copied. The robot is looked up at each connection, so the record set must
    // outlive this source.
    Give<CleanRobotCompleteTimePlugDef>([&robots, id] { return robots[id].CompleteTime(); });
    Give<CleanRobotFromToTimePlugDef>([&robots, id] { return robots[id].UtcFromTo(); });
}

PerkPipoRecordSource::PerkPipoRecordSource(const SourceOption_PerkPipoRecord& option) {
    const auto pipo = option.PerkPipoRecord;
    GiveOnClick<PerkPipoButtonClickPlugDef>([pipo] { return pipo; });
    // An entrance for int matches only a value of exactly that type, hence the cast.
    Give<PerkPipoBusyStatePlugDef>([pipo] { return static_cast<int>(pipo->GetBusyState()); });
}

CostumeAppearanceSource::CostumeAppearanceSource(const SourceOption_CostumeAppearance& option) {
    // The next source answers the same plug with a different value. The entrance has to take the
    // type that its source gives, or Give reports it as unfit.
    Give<MypoCostumeAppearancePlugDef>([looks = option.CostumeAppearance] { return looks; });
}
PipoPresetKeySource::PipoPresetKeySource(const SourceOption_PipoPresetKey& option) {
    Give<MypoCostumeAppearancePlugDef>([key = option.PipoPresetKey] { return key; });
}

SimpleUserSource::SimpleUserSource(SimpleUserRecord user, std::optional<UserInfoRecord> info, const UserRecord& player,
                                   const MypoRecord& mypo)
    : _user(std::move(user)), _info(std::move(info)), _player(player), _mypo(mypo) {
    // The functions stored by these three calls hold this, so the object must stay where it is
    // once built.
    GiveClicks();
    GiveNames();
    GiveLooks();
}

// Decides by Mid alone. For the player, grade and looks then come from _player and _mypo instead
// of _user and _info.
bool SimpleUserSource::IsPlayer() const { return _player.Mid == _user.Mid; }

void SimpleUserSource::GiveClicks() {
    GiveOnClick<UserMidButtonClickPlugDef>([this] { return _user.Mid; });
    GiveOnClick<SimpleUserButtonClickPlugDef>([this] { return _user; });
    // _info is passed on even when it is empty, so whoever takes the click has to check it.
    GiveOnClick<SimpleUserAddressButtonClickPlugDef>([this] { return _info; });
}

void SimpleUserSource::GiveNames() {
    Give<UserNamePlugDef>([this] { return _user.Name; });
    Give<UserMidPlugDef>([this] { return _user.Mid.ToString(); });
    // The forms are tried from left to right: an entrance for std::string is passed over by the
    // first and gets the result of ToString. The first form also names the type in the error when
    // none fits.
    Give<SerialTagPlugDef>([this] { return _user.SerialTag; }, [this] { return _user.SerialTag.ToString(); },
                           [this] { return _user.SerialTag.GetValue(); });
    Give<IsOtherPlayerUserPlugDef>([this] { return !IsPlayer(); });
}

void SimpleUserSource::GiveLooks() {
    Give<UserLevelPlugDef>([this] { return _user.Level; }, [this] { return _user.Level.GetValue(); });
    Give<UserVeskMasterLevelPlugDef>([this] { return _user.VeskMasterLevel; },
                                     [this] { return _user.VeskMasterLevel.GetValue(); });
    Give<CreatorGradePlugDef>([this] { return IsPlayer() ? _player.Creator.Grade : _user.CreatorGrade; });
    // Uses Add because Give has to push a value or throw, whereas here a connection without a
    // value is allowed.
    Add<MypoCostumeAppearancePlugDef>([this](const PlugDef&, IPipeEntrance<>& entrance) {
        // Must come before _info is read below. The player passes without it, since the looks then
        // come from _mypo.
        if (!IsPlayer() && !_info) throw MissingObjectException("The view asks for more than the source was given.");
        // Newcomers have none yet, and those who have left none any more. Nothing is shown of them.
        const auto& looks = IsPlayer() ? _mypo.PipoCostumeAppearance : _info->Mypo;
        if (looks) EntranceFor<PipoCostumeAppearance>(entrance).ProcessInput(*looks);
        return Subscription();
    });
}

namespace {

// Holds a share of the texture for as long as the ManagedTexture lives. Destroying it gives up
// that share only, so other holders keep theirs.
struct SharedTexture : ManagedTexture {
    explicit SharedTexture(std::shared_ptr<Engine::Texture> texture) : _texture(std::move(texture)) {}
    Engine::Texture* Texture() const override { return _texture.get(); }

private:
    std::shared_ptr<Engine::Texture> _texture;
};

// Both parameters are taken by value: a coroutine keeps such copies in its frame, while references
// could dangle once it is suspended.
Task<std::unique_ptr<ManagedTexture>> GetPictureAsync(std::shared_ptr<const Model::PlayMapInfoRecord> map,
                                                      Optional<IPlayMapTextureRepo> textures) {
    // Without an ImageUrl or a repository nothing is requested, and the result is null.
    if (map->ImageUrl.empty() || !textures) co_return nullptr;
    co_return std::make_unique<SharedTexture>(co_await textures->GetTextureAsync(map->PlayMapGuid, map->ImageUrl));
}

}

PlayMapInfoRecordSource::PlayMapInfoRecordSource(const SourceOption_PlayMapInfoRecord& option,
                                                 Optional<IPlayMapTextureRepo> textures) {
    const auto map = option.PlayMapInfoRecord;
    Give<PlayMapNamePlugDef>([map] { return map->MapName; });
    Give<PlayMapDescPlugDef>([map] { return RichTextHelper::AsWritten(map->Description); });
    Give<PlayMapLikePlugDef>([map] { return static_cast<int>(map->LikeCount); });
    // Width comes first: 16 by 24 gives "16x24".
    Give<PlayMapSizePlugDef>([map] { return fmt::format("{}x{}", map->MapSize.Width, map->MapSize.Length); });
    Give<PlayMapPlayerCountPlugDef>([map] { return map->GetPlayerCount(); });
    Give<PlayMapPlayCountPlugDef>([map] { return map->PlayCount; });
    Give<PlayMapExistThumbnailPlugDef>([map] { return !map->ImageUrl.empty(); });
    // Pushes the task, not the finished picture, and each connection makes a new one.
    Give<PlayMapThumbnailPlugDef>([map, textures] { return GetPictureAsync(map, textures); });
}

PlayRoomInfoRecordSource::PlayRoomInfoRecordSource(const SourceOption_PlayRoomInfoRecord& option) {
    const auto room = option.PlayRoomInfoRecord;
    Give<PlayRoomNamePlugDef>([room] { return room->RoomName; });
    // The sign is added here and is not part of PlayCode: AB12 becomes "#AB12".
    Give<PlayRoomPlayCodePlugDef>([room] { return "#" + room->PlayCode; });
    // Pushed as one text, so the entrance has to take a std::string: 2 players of at most 4 give
    // "2 / 4".
    Give<PlayRoomPlayerCountPlugDef>(
        [room] { return fmt::format("{} / {}", room->CurrentPlayerCount, room->MaxPlayerCount); });
}

void RecordSourceInstaller::InstallBindings(Container& container) {
    BindSource<SourceOption_CleanRobotRecord, CleanRobotRecordSource>(container);
    BindSource<SourceOption_PerkPipoRecord, PerkPipoRecordSource>(container);
    BindSource<SourceOption_CostumeAppearance, CostumeAppearanceSource>(container);
    BindSource<SourceOption_PipoPresetKey, PipoPresetKeySource>(container);
    BindSource<SourceOption_SimpleUserRecord, SimpleUserSource>(container);
    BindSource<SourceOption_UserInfoRecord, UserInfoSource>(container);
    BindSource<SourceOption_PlayMapInfoRecord, PlayMapInfoRecordSource>(container);
    BindSource<SourceOption_PlayRoomInfoRecord, PlayRoomInfoRecordSource>(container);
}

namespace {

// MypoCostumeAppearancePlugDef is listed once although several sources give it. RegisterPlugs
// inherits from one base per plug, and a repeated base does not compile.
const RegisterPlugs<CleanRobotCompleteTimePlugDef, CleanRobotFromToTimePlugDef, PerkPipoButtonClickPlugDef,
                    PerkPipoBusyStatePlugDef, MypoCostumeAppearancePlugDef, UserMidButtonClickPlugDef,
                    SimpleUserButtonClickPlugDef, SimpleUserAddressButtonClickPlugDef, UserNamePlugDef,
                    UserLevelPlugDef, UserVeskMasterLevelPlugDef, SerialTagPlugDef, IsOtherPlayerUserPlugDef,
                    UserMidPlugDef, CreatorGradePlugDef, PlayMapNamePlugDef, PlayMapDescPlugDef, PlayMapLikePlugDef,
                    PlayMapSizePlugDef, PlayMapPlayerCountPlugDef, PlayMapThumbnailPlugDef, PlayMapPlayCountPlugDef,
                    PlayMapExistThumbnailPlugDef, PlayRoomNamePlugDef, PlayRoomPlayCodePlugDef,
                    PlayRoomPlayerCountPlugDef>
    registeredRecordPlugs;

}

}
