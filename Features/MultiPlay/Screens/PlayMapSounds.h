/*
 * Turns removals of stock instances into sounds, with one subscription made in OnStart.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// Whatever the player collects is heard.
class PlayMapSounds : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<PlayMapSounds>& record);

private:
    void HandleRemoval(const StockInstance& instance) const;

    MultiPlayManager* _room = nullptr;
    PlayMapStockInstanceStorage* _stockInstanceStorage = nullptr;
    Framework::ISoundPlayer* _sounds = nullptr;
    // Its handler captures this component, so it is held as a member and goes with it.
    Subscription _removals;
};

}
