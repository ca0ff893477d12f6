/*
 * Shows a popup that asks whether to open the guide, then opens the link once the player agrees.
 * Execute starts AskAsync through _flow, and the choice of the link waits until the popup has its
 * answer.
 */
#include "Features/MapEditor/Editing/Presets/OpenPlayMapCreateGuideLinkAction.h"

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Platform/Device.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/VariousUrlCollectionConfig.h"

namespace Nimb::Game {

void OpenPlayMapCreateGuideLinkAction::Execute() {
    _flow.Run([this] { return AskAsync(); });
}

Task<> OpenPlayMapCreateGuideLinkAction::AskAsync() {
    const bool isWanted = co_await IfAlive(*this, _commonPopupOpener->Open(PlayMapTextKeys::OpenPlayMapCreateGuideTitle)
                                                      .ShowDescription(PlayMapTextKeys::OpenPlayMapCreateGuideDesc)
                                                      .ShowActionButtonWithClose(TermTextKeys::OK, TermTextKeys::Cancel)
                                                      .WaitAsync());
    const std::string& own = _settings->PlayMapCreateGuideLink.Get();
    // A link in the settings wins over the one in the collection.
    const std::string& url = own.empty() ? _urls->PlayMapCreateGuide.Get() : own;
    // With both links empty nothing opens, even after a yes.
    if (isWanted && !url.empty()) OpenUrl(url);
}

void OpenPlayMapCreateGuideLinkAction::Describe(ComponentRecord<OpenPlayMapCreateGuideLinkAction>& record) {
    using Self = OpenPlayMapCreateGuideLinkAction;
    record.Extends<ActionBehaviour>();
    // AskAsync uses all three pointers without a check, so each has to be listed here.
    record.Injects<&Self::_commonPopupOpener, &Self::_settings, &Self::_urls>();
}

namespace {
const RegisterComponent<OpenPlayMapCreateGuideLinkAction> registeredOpenPlayMapCreateGuideLinkAction;
}

}
