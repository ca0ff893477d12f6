/*
 * Shows the name and the gain over the film, and closes the popup by whichever comes first, a tap
 * or the end of the time that starts with the component. Both ways lead through the same popup
 * exit.
 */
#include "Features/BuildingDetail/Film/UIAttractionBuildCompleteFilm.h"

#include "Base/Interface/Texts.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Previews/Labels/BuildingLabels.h"

namespace Nimb::Game {

void UIAttractionBuildCompleteFilm::LoadContents(const SegmentRecord& segmentRecord, GreenEssence gain) {
    _buildingName->LoadContents(segmentRecord);
    SetText(_gainText, gain);
}

void UIAttractionBuildCompleteFilm::HandleOnTap() { _popupExit->ExitAsync(); }

Task<> UIAttractionBuildCompleteFilm::CloseAtEndAsync() {
    // A tap may close the popup during these eight seconds, so the wait is tied to this component
    // before its exit is used again.
    co_await IfAlive(*this, Delay(Duration));
    co_await _popupExit->ExitAsync();
}

void UIAttractionBuildCompleteFilm::Describe(ComponentRecord<UIAttractionBuildCompleteFilm>& record) {
    record.Field<&UIAttractionBuildCompleteFilm::_buildingName>();
    record.Field<&UIAttractionBuildCompleteFilm::_gainText>();
    record.Operation("HandleOnTap", &UIAttractionBuildCompleteFilm::HandleOnTap);
    record.Inject(&UIAttractionBuildCompleteFilm::_popupExit);
}

namespace {
// Nothing refers to this object; constructing it at program start is what registers the component.
const RegisterComponent<UIAttractionBuildCompleteFilm> registeredUIAttractionBuildCompleteFilm;
}

}
