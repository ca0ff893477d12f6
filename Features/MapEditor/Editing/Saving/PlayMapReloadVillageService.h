#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Model {
struct PlayMapInfoRecord;
class PlayMapInfoRecordSet;
}

namespace Nimb::Game {

class CommonPopupOpener;

// Plays the map in the player's village of today.
class PlayMapReloadVillageService : public Object {
public:
    PlayMapReloadVillageService(CommonPopupOpener& commonPopupOpener, PlayMapSaver& saver,
                                PlayMapEditorStarter& starter, const Model::PlayMapInfoRecordSet& ownMaps,
                                Optional<Model::PlayMapInfoRecord> record)
        : _commonPopupOpener(commonPopupOpener), _saver(saver), _starter(starter), _ownMaps(ownMaps), _record(record) {}

    Task<> ReloadVillageAsync() {
        return _flow.Run([this] { return AskAndReloadAsync(); });
    }

private:
    Task<> AskAndReloadAsync();

    CommonPopupOpener& _commonPopupOpener;
    PlayMapSaver& _saver;
    PlayMapEditorStarter& _starter;
    // With the names and pictures that were saved last.
    const Model::PlayMapInfoRecordSet& _ownMaps;
    // As it was when the editor began. None for a map that the server does not know.
    const Optional<Model::PlayMapInfoRecord> _record;
    OneFlow _flow;
};

}
