/*
 * Sends the edited map with its name, description and, if changed, its picture to the server, and
 * tells the player how it went. SaveAsync notes the picture and the change count before it waits,
 * then compares them afterwards, since editing goes on during the request. A refused answer is
 * kept for TakeRefusal while the settings panel opens.
 */
#include "Features/MapEditor/Editing/Saving/PlayMapSaver.h"

#include "Base/Records/PlayMapInfoEdited.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Rendering/Image.h"
#include "Features/MapEditor/Editing/Saving/PlayMapAutoSaveService.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaveState.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/IAlert.h"
#include "Game/Previews/PlayMaps/PlayMapTextureRepo.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/PlayMaps.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

constexpr int pictureQuality = 75;
// The server takes no more, and a request that it refuses would start the game anew.
constexpr std::size_t largestRequest = 15 << 20;

std::string EncodePicture(const Texture2D& picture) {
    const std::vector<std::uint8_t> bytes = EncodeJpeg(picture.Pixels(), pictureQuality);
    return {bytes.begin(), bytes.end()};
}

}

bool PlayMapSaver::IsAccepted(const Protocol::ProtoTemporarySaveMultiModePlayMapRes& answer) {
    return answer.namevalidationresult().isvalid() && answer.descriptionvalidationresult().isvalid();
}

// Returns false in each case, so that SaveAsync can show the alert and end in one statement.
bool PlayMapSaver::Refuse() const {
    _services.Alert.Pop(ShareTextKeys::SaveFailed);
    return false;
}

Task<bool> PlayMapSaver::SaveAsync(PlayMapVillage village) {
    if (!_services.Record) co_return Refuse();
    Base::PlayMapInfoEdited& info = _services.Info;
    Network::PlayMapSave save{.PlayMapGuid = _services.Record->PlayMapGuid,
                              .Rules = _services.PlayMap.Serialize(),
                              .UseCurrentVillageInfo = village == PlayMapVillage::Today,
                              .Name = info.MapName,
                              .Description = info.Description};
    // The limit is 15 * 1,048,576 = 15,728,640 bytes, and packed rules of exactly that size still
    // pass. Checking here spares the encoding of the picture when the map is refused anyway.
    if (Protocol::ToBytes(*save.Rules).size() > largestRequest) co_return Refuse();
    if (info.ThumbnailDirty && info.Image) save.Thumbnail = EncodePicture(*info.Image);
    const auto sentPicture = info.Image;
    // If the count is 7 here and 8 after the answer, the server lacks the eighth change, so the
    // local copy and the unsaved state both stay.
    const int sentChanges = _services.State.Changes();
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.TemporarySaveMultiModePlayMapAsync(std::move(save)));
    if (!IsAccepted(*answer.Response)) {
        // Set before the panel is opened, so that the reason is there for the panel to take.
        _refusal = answer.Response;
        _services.Panels.PushAsync("UIPlayMapSettingsPanel", _services.Container);
        co_return Refuse();
    }
    if (info.ThumbnailDirty && sentPicture) {
        _services.Pictures.AddMyMapTexture(_services.Record->PlayMapGuid, sentPicture);
    }
    // Another one may have been taken meanwhile.
    if (info.Image == sentPicture) info.ThumbnailDirty = false;
    if (_services.State.Changes() == sentChanges) _services.AutoSave.DeleteSavedPlayMap();
    _services.Alert.Pop(ShareTextKeys::SaveComplete);
    co_return true;
}

}
