#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Model {
struct PlayMapInfoRecord;
}

namespace Nimb::Game {

class CommonPopupOpener;

// Plays the map in the player's village of today.
class PlayMapReloadVillageService : public Object {
public:
    PlayMapReloadVillageService(CommonPopupOpener& commonPopupOpener, PlayMapSaver& saver,
                                PlayMapEditorStarter& starter, Optional<Model::PlayMapInfoRecord> record)
        : _commonPopupOpener(commonPopupOpener), _saver(saver), _starter(starter), _record(record) {}

    Task<> ReloadVillageAsync() {
        return _flow.Run([this] { return AskAndReloadAsync(); });
    }

private:
    Task<> AskAndReloadAsync();

    CommonPopupOpener& _commonPopupOpener;
    PlayMapSaver& _saver;
    PlayMapEditorStarter& _starter;
    // None for a map that the server does not know.
    const Optional<Model::PlayMapInfoRecord> _record;
    OneFlow _flow;
};

}
