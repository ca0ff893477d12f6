/*
 * Tells by a state, and mostly a date, what the village owner did with an attraction's design. The
 * state chosen on loading also governs the tap.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {
class UICommonTooltipOpener;
}

namespace Nimb::Game {

// Since when an attraction looks as it does. A tap explains what its owner has to do with that.
class UISomeoneVillageAttractionLastEditTimePresenter : public Component {
public:
    void LoadContents(Mid owner, UtcTime buildCompleteTime, const Model::AttractionInfoRecord& info);
    void HandleOnClick();
    static void Describe(ComponentRecord<UISomeoneVillageAttractionLastEditTimePresenter>& record);

private:
    // The values are handed to _stateFSMController as indices, so the order must match its states:
    // Edited is 1.
    enum class State { OwnDesign, Edited, Unchanged };

    static State StateOf(Mid owner, const Model::AttractionInfoRecord& info);

    Handle<UIText> _dateText;
    Handle<Framework::SimpleFSMController> _stateFSMController;
    Framework::UICommonTooltipOpener* _commonTooltipOpener = nullptr;
    // Starts as Unchanged, so a tap before LoadContents does nothing.
    State _state = State::Unchanged;
};

}
