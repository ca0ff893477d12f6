#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Framework/Screens/Messages/CommonPopupBuilder.h"

namespace Nimb::Game {

class CommonPopupOpener;

// Asks what a session has to ask. No question outlives it.
class BuildModeQuestions : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    explicit BuildModeQuestions(CommonPopupOpener& popups) : _popups(popups) {}

    Framework::CommonPopupBuilder Open(const Framework::PopupText& title);
    // Whoever has asked goes together with this, and so takes it for no answer.
    void Dispose() override;

private:
    CommonPopupOpener& _popups;
    Handle<Framework::UICommonPopup> _question;
};

}
