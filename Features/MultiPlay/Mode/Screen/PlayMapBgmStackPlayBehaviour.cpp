/*
 * Finds the sound event for the music chosen in the map's settings and gives its id to the base
 * behaviour.
 */
#include "Features/MultiPlay/Mode/Screen/PlayMapBgmStackPlayBehaviour.h"

#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Features/MultiPlay/Model/Settings/PlayMapSettings.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PlayMapBgmStackPlayBehaviour> registeredPlayMapMusic;

}

Guid PlayMapBgmStackPlayBehaviour::GetGuid() const {
    const int chosen = _playMapSettings->GetIndex(GeneralSettingType::BgmSelect);
    // The setting holds an index into the table, not an event: a choice of 2 takes entry 2, whose
    // BGM path is turned into the event's id.
    return Framework::EventReference::FromPath((*_playMapBgmTable)[chosen].BGM).Id();
}

void PlayMapBgmStackPlayBehaviour::Describe(ComponentRecord<PlayMapBgmStackPlayBehaviour>& record) {
    using Self = PlayMapBgmStackPlayBehaviour;
    record.Extends<GameBgmStackPlayBehaviour>();
    record.Injects<&Self::_playMapSettings, &Self::_playMapBgmTable>();
}

}
