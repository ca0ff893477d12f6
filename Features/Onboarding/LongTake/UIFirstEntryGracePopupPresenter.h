/*
 * Declares a popup that is loaded once with the key of a village object and needs no button to
 * close: the end of its timeline closes it.
 */
#pragma once

#include "Base/Types/VillageKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Timelines/Director.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Data {
class PipoPresetTable;
class VillageInteractionObjectTable;
}
namespace Nimb::Framework {
struct IPopupExit;
}

namespace Nimb::Game {

// Somebody thanks the player for a house, and leaves by himself.
class UIFirstEntryGracePopupPresenter : public Component {
public:
    void LoadContents(VillageInteractionObjectKey key);
    static void Describe(ComponentRecord<UIFirstEntryGracePopupPresenter>& record);

private:
    // Started by LoadContents, which does not wait for it.
    Task<> CloseAtEndAsync();

    Handle<UIPipoFullImageRenderPresenter> _pipo;
    // Its playing time decides how long the popup stays.
    Handle<Director> _timelineDirector;
    const PipoPresetTable* _pipoPresetTable = nullptr;
    const VillageInteractionObjectTable* _villageInteractionObjectTable = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
};

}
