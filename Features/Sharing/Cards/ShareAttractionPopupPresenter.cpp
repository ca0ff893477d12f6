/*
 * Runs the popup that shares an attraction: it copies a link made from the player's Mid and the
 * attraction's Guid, or closes the popup and goes on to the timelapse. LoadContents has to come
 * first, since both clicks use what it stores. Whether the stored function is empty decides if the
 * button shows and if a tap does anything.
 */
#include "Features/Sharing/Cards/ShareAttractionPopupPresenter.h"

#include "Features/Sharing/Links/DeepLinkParser.h"
#include "Features/Sharing/ShareUtils.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {

// Belongs to nobody, since the popup is gone by then.
Task<> CloseAndGoOnAsync(Framework::IPopupExit& exit, std::function<void()> next) {
    // The function was taken by value, so it lives in the coroutine until the exit is over.
    co_await exit.ExitAsync();
    next();
}

}

void ShareAttractionPopupPresenter::LoadContents(std::shared_ptr<SegmentRecord> segmentRecord,
                                                 std::function<void()> showTimelapse) {
    _segmentRecord = std::move(segmentRecord);
    _onClickOpenTimelapsePanel = std::move(showTimelapse);
    if (!_onClickOpenTimelapsePanel && _timelapsePanelOpener) {
        // Captures copies of the opener and the segment instead of the popup, because it runs
        // after the popup has closed.
        _onClickOpenTimelapsePanel = [opener = _timelapsePanelOpener, segment = _segmentRecord] {
            opener->OpenAsync(segment);
        };
    }
    _timelapseButton->SetActive(_onClickOpenTimelapsePanel != nullptr);
}

void ShareAttractionPopupPresenter::OnClickCopyDeepLink() {
    ShareUtils::CopyDeepLink(DeepLinkParser::CreateAttractionLink(_userRecord->Mid, _segmentRecord->Guid), *_alert);
}

void ShareAttractionPopupPresenter::OnClickOpenTimelapsePanel() {
    // Once, however often it is tapped.
    if (const auto next = std::exchange(_onClickOpenTimelapsePanel, nullptr)) CloseAndGoOnAsync(*_popupExit, next);
}

void ShareAttractionPopupPresenter::Describe(ComponentRecord<ShareAttractionPopupPresenter>& record) {
    using Self = ShareAttractionPopupPresenter;
    record.Fields<&Self::_timelapseButton>();
    record.Operations<&Self::OnClickCopyDeepLink, &Self::OnClickOpenTimelapsePanel>();
    record.Injects<&Self::_userRecord, &Self::_alert, &Self::_popupExit, &Self::_timelapsePanelOpener>();
}

namespace {
const RegisterComponent<ShareAttractionPopupPresenter> registeredShareAttractionPopupPresenter;
}

}
