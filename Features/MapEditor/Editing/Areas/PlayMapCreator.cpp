/*
 * Creates a map in two requests: the first pays and yields its key, and the second saves its rules
 * under that key. _paid holds the key between the two and survives a refused save, so that the
 * next CreateAsync goes straight to saving. _creation holds the running task, which callers share
 * in the meantime. Names are proposed here too, for the first save and for maps that have none.
 */
#include "Features/MapEditor/Editing/Areas/PlayMapCreator.h"

#include <algorithm>

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/Container.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Model/Transactions/Commands/PlayMapCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

Task<bool> PlayMapCreator::CreateAsync(PlayMapPacked map, PlayMapCreateSourceInfo source, PlayMapVillage village) {
    // While a creation runs, the arguments of a further call are dropped and it gets the result of
    // the first.
    if (!_creation || _creation->IsCompleted()) _creation = PayAndSaveAsync(std::move(map), std::move(source), village);
    return *_creation;
}

Task<bool> PlayMapCreator::PayAndSaveAsync(PlayMapPacked map, PlayMapCreateSourceInfo source, PlayMapVillage village) {
    const bool hasPlayers =
        std::ranges::count(map.Settings, PlaySettingKeys::PlayerCount, &PlayMapSettingPacked::SettingKey) > 0;
    if (!hasPlayers) {
        map.Settings.push_back(
            {PlaySettingKeys::PlayerCount, std::to_string(_services.Settings.MultiModePlayRoomMaxPlayerCount)});
    }
    // The map is passed as a copy, as the save below needs it again.
    if (!_paid) _paid = co_await PayAsync(map, std::move(source));
    const Network::PlayMapSave save{.PlayMapGuid = *_paid,
                                    .Rules = std::move(map),
                                    .UseCurrentVillageInfo = village == PlayMapVillage::Today,
                                    .Name = ProposeName(*_paid)};
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.TemporarySaveMultiModePlayMapAsync(save));
    if (!PlayMapSaver::IsAccepted(*answer.Response)) {
        _services.Alert.Pop(ShareTextKeys::SaveFailed);
        co_return false;
    }
    // Only an accepted save clears the paid key, so the call after it pays for another map.
    _created = *std::exchange(_paid, std::nullopt);
    co_return true;
}

Task<PlayMapGuid> PlayMapCreator::PayAsync(PlayMapPacked map, PlayMapCreateSourceInfo source) {
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.Api.CreateMultiModePlayMapAsync(std::move(map), std::move(source)));
    co_return answer.Transaction.template GetCommands<Model::CreatePlayMapCommand>()
        .at(0)
        ->PlayMapInfoRecord->PlayMapGuid;
}

std::string PlayMapCreator::NameOf(const Model::PlayMapInfoRecord& map) const {
    return map.MapName.empty() ? ProposeName(map.PlayMapGuid) : map.MapName;
}

std::string PlayMapCreator::ProposeName(PlayMapGuid map) const {
    const auto maps = _services.OwnMaps.List();
    for (int number = 1;; ++number) {
        std::string name = TextRepoUtils::Format(_services.Texts, PlayMapTextKeys::DefaultPlayMapNameFormat, number);
        // The map's own name does not count as taken. With the names for 1 and 3 in use by others,
        // it gets that for 2.
        const bool isTaken = std::ranges::any_of(
            maps, [&](const auto& other) { return other->PlayMapGuid != map && other->MapName == name; });
        if (!isTaken) return name;
    }
}

namespace {

const Framework::RegisterMainScenePart registeredPlayMapCreator("PlayMapCreator", [](Container& container) {
    container.BindSingle<PlayMapCreator>();
});

}

}
