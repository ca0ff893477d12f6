#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Model {
struct VariousUrlCollectionConfig;
}

namespace Nimb::Game {

class CommonPopupOpener;

// Leads out of the game to the pages that tell how maps are made.
class OpenPlayMapCreateGuideLinkAction : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<OpenPlayMapCreateGuideLinkAction>& record);

private:
    Task<> AskAsync();

    CommonPopupOpener* _commonPopupOpener = nullptr;
    const Data::MultiPlaySettings* _settings = nullptr;
    // Where the settings name no page.
    const Model::VariousUrlCollectionConfig* _urls = nullptr;
    OneFlow _flow;
};

}
