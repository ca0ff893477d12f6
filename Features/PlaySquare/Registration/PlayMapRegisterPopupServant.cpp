/*
 * Does the work behind the registration popup: it saves the texts, publishes the map and leads on
 * to the editor or the square. Both requests to the server go through CommitAsync with the same
 * transactor, and only the saving hands its answer back.
 */
#include "Features/PlaySquare/Registration/PlayMapRegisterPopupServant.h"

#include "Data/Preferences/AutoSaves.h"
#include "Features/PlaySquare/OwnMaps/MyPlayMapListServant.h"
#include "Features/PlaySquare/Panel/PlaySquarePanelOpener.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

bool PlayMapRegisterPopupServant::HasUnsavedChanges(PlayMapGuid map) const { return _services.AutoSaves.Has(map); }

Task<std::shared_ptr<const Protocol::ProtoTemporarySaveMultiModePlayMapRes>>
PlayMapRegisterPopupServant::SaveTextsAsync(PlayMapGuid map, std::string name, std::string description) {
    // Carries the guid and the two texts only. Members that are not named here keep their
    // defaults.
    Network::PlayMapSave save{.PlayMapGuid = map, .Name = std::move(name), .Description = std::move(description)};
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.TemporarySaveMultiModePlayMapAsync(std::move(save)));
    co_return answer.Response;
}

Task<> PlayMapRegisterPopupServant::PublishAsync(PlayMapGuid map) {
    co_await CommitAsync(_services.Transactor, _services.Api.PublishMultiModePlayMapAsync(map));
}

void PlayMapRegisterPopupServant::GoToEdit(const PlayMapInfoRecord& map, PlayMapEditorStartOption option) {
    _services.OwnMaps.ContinueEdit(map, option);
}

void PlayMapRegisterPopupServant::GoToPlay(PlayMapGuid map) {
    // The flow belongs to the servant and not to the popup, so the square goes on opening after
    // the popup has closed.
    _leaving.Run([&] { return _services.PlaySquare.OpenWithFocusMyPlayMapAsync(map); });
}

}
