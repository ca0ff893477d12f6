#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Features/PlaySquare/Fwd.h"
#include "Features/PlaySquare/Rooms/GonePlayMaps.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

// Tells the player that a map is gone. All that shows it closes by then.
class GonePlayMapNotice : public Object {
public:
    GonePlayMapNotice(GonePlayMaps& goneMaps, CommonPopupOpener& popups) : _goneMaps(goneMaps), _popups(popups) {}

    void Tell(PlayMapGuid map, const Framework::PopupText& title, const Framework::PopupText& text) {
        _goneMaps.Remove(map);
        _popups.OpenOkPopupAsync(title, text);
    }

private:
    GonePlayMaps& _goneMaps;
    CommonPopupOpener& _popups;
};

}
