#include "Framework/Screens/Panels/PanelContext.h"

namespace Nimb::Framework {

void PanelContextBehaviour::OnDestroy() {
    if (Context.PopupStack && Context.StashedPopupToken) Context.PopupStack->Discard(*Context.StashedPopupToken);
}

}
