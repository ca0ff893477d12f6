#pragma once

#include "Engine/Interface/UIText.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// How many normal and special blocks a building takes.
class UIBlockAmountContainPresenter : public Component {
public:
    void LoadContents(const StructureModel& model);
    static void Describe(ComponentRecord<UIBlockAmountContainPresenter>& record);

private:
    Handle<UIText> _normalBlockAmountText, _specialBlockAmountText;
    // Their states: some, and none.
    Handle<Framework::SimpleFSMController> _normalBlockFSMController, _specialBlockFSMController;
    const StructureBlockTypeAnalyzeService* _structureBlockTypeAnalyzeService = nullptr;
};

}
