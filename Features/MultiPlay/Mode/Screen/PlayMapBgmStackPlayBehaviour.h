/*
 * Declares a music behaviour that differs from its base only in where the event id comes from: the
 * settings of the map together with the music table.
 */
#pragma once

#include "Features/MultiPlay/Mode/Fwd.h"
#include "Framework/Sound/GameBgmBehaviours.h"

namespace Nimb::Data {
class PlayMapBgmTable;
}

namespace Nimb::Game {

// Plays the music that the map's author has chosen.
class PlayMapBgmStackPlayBehaviour : public Framework::GameBgmStackPlayBehaviour {
public:
    Guid GetGuid() const override;
    static void Describe(ComponentRecord<PlayMapBgmStackPlayBehaviour>& record);

private:
    const PlayMapSettings* _playMapSettings = nullptr;
    const Data::PlayMapBgmTable* _playMapBgmTable = nullptr;
};

}
