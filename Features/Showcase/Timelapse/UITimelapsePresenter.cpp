/*
 * Runs the timelapse screen through two phases, filming and then playback. OnStart stops the
 * trains and starts RecordAsync, while OnUpdate moves the progress bar by the clock. When a path
 * comes back, HandleOnRecordComplete hands the preview over from the recorder to the video player.
 * The stored path is the shared switch: while it is empty, the play, save and share buttons do
 * nothing. OnDestroy deletes the file and lets the village go on.
 */
#include "Features/Showcase/Timelapse/UITimelapsePresenter.h"

#include <algorithm>
#include <filesystem>

#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Native/Sharing/ShareSheet.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Video/VideoPlayer.h"
#include "Features/Sharing/Links/DeepLinkParser.h"
#include "Features/Sharing/ShareUtils.h"
#include "Features/Showcase/Timelapse/TimelapsePlayer.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Buildings/Combining/SegmentCombineSystem.h"
#include "World/StreetLife/Trains/TrainRailData.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UITimelapsePresenter> registeredUITimelapsePresenter;
const RegisterSign watchSign("Glyph_Watch", 0xF40A);
}

void UITimelapsePresenter::OnStart() {
    // The scene may go first.
    _combined = _buildings;
    _fsmController->SetStateWithoutTransition(0);
    _videoFSMController->SetStateWithoutTransition(0);
    HoldTrains();
    _preview->Texture = &_player->Texture();
    _recordDuration = _player->GetDuration();
    // OnUpdate counts from this moment and divides by the duration above, so both are set before
    // the recording begins.
    _startRecordTime = Time::Now();
    RecordAsync();
}

// They would ride through a village that isn't there.
void UITimelapsePresenter::HoldTrains() const {
    _eventBus->OnFireResetTrain();
    // Stays off until ReleaseVillage turns it on again from OnDestroy.
    _trainRailData->IsUpdate = false;
}

// Ends in one of two ways: a path leads on to playback, while an empty path or a failure pops a
// notice and leaves the panel.
Task<> UITimelapsePresenter::RecordAsync() {
    std::string path;
    try {
        path = co_await IfAlive(*this, _player->RecordAsync("LUMARET_" + _userRecord->Mid.ToString()));
    } catch (const OperationCancelledException&) {
        // Cancellation must not count as a failed recording, or the notice and the exit below
        // would run for it.
        throw;
    } catch (...) {
        // The path is still empty after this, so a logged failure takes the same way out as a
        // recorder that returns no path.
        Log::Exception(std::current_exception());
    }
    if (!path.empty()) co_return HandleOnRecordComplete(path);
    _alert->Pop(TimelapseTextKeys::RecordFailed);
    co_await _panelExit->ExitAsync();
}

void UITimelapsePresenter::OnUpdate() {
    // An estimate from elapsed time, not from the recorder's own state. The clamp holds it at 1
    // when the recording takes longer than its duration.
    const double progress = std::clamp((Time::Now() - _startRecordTime) / _recordDuration, 0.0, 1.0);
    _progress->FillAmount = static_cast<float>(progress);
    // The cast cuts off the fraction: 3 of 8 seconds give 0.375, shown as 37%.
    _progressText->Text = FormatText("{0}%", static_cast<int>(progress * 100));
}

void UITimelapsePresenter::HandleOnRecordComplete(const std::string& path) {
    // From here on the buttons work, the back key no longer asks, and OnDestroy has a file to
    // delete.
    _videoFileCreatedPath = path;
    _fsmController->SetStateWithoutTransition(1);
    const Engine::Texture& film = _player->Texture();
    // Takes its size from the recorder's texture, so the film is played at the size it was
    // recorded in.
    _screen = MakeOwned<RenderTexture>(RenderTextureDescription{.Width = film.Width(), .Height = film.Height()});
    _preview->Texture = _screen.get();
    _videoPlayer->TargetTexture = _screen.get();
    _videoPlayer->Url = path;
    _videoEvents += _videoPlayer->Ended.Subscribe([this] { HandleVideoComplete(); });
    // Shows where the film begins.
    _videoPlayer->Prepare();
}

void UITimelapsePresenter::OnClickPlay() {
    // A second click during playback stops here, so the music is not held twice.
    if (_videoFileCreatedPath.empty() || _videoPlayer->IsPlaying()) return;
    _videoPlayer->Play();
    _videoFSMController->SetStateWithoutTransition(1);
    // The music stays silent until HandleVideoComplete drops this hold, or OnDestroy does if the
    // player leaves halfway.
    _silence = Framework::Hold(*_gameBgmPlayer, *this, SoundStop::Immediately);
}

void UITimelapsePresenter::HandleVideoComplete() {
    _videoFSMController->SetStateWithoutTransition(0);
    _silence.Dispose();
}

void UITimelapsePresenter::OnClickSave() {
    if (!_videoFileCreatedPath.empty()) ShareUtils::SaveVideo(_videoFileCreatedPath, *_alert);
}

void UITimelapsePresenter::OnClickShare() {
    if (_videoFileCreatedPath.empty()) return;
    ShareUtils::CopyDeepLink(DeepLinkParser::CreateAttractionLink(_userRecord->Mid, _segment->Guid), *_alert);
    // The callback may run after this presenter is gone, so it captures what it needs and not
    // this.
    ShareSheet::ShareVideo(_videoFileCreatedPath, [guid = _segment->Guid, events = _eventBus, alert = Handle(_alert)](
                                                      ShareSheet::Result result, const std::string& target) {
        // Logged whether or not the scene still exists; only the event below depends on the alert.
        ClientLogger::ShareAttraction(guid, result, target);
        // The scene may have gone, and the alert with it.
        if (alert) events->OnShareAttraction();
    });
}

void UITimelapsePresenter::HandleOnBackKey() {
    // Filming means no path yet and the duration not yet over. With a duration of 10 seconds, back
    // asks at second 4 but leaves at once at second 11, film or no film.
    const bool isFilming = _videoFileCreatedPath.empty() && Time::Now() - _startRecordTime <= _recordDuration;
    if (!isFilming) {
        _panelExit->ExitAsync();
    } else {
        _leaving.Run([this] { return AskToLeaveAsync(); });
    }
}

// The recording goes on while the question is open, and declining it changes nothing.
Task<> UITimelapsePresenter::AskToLeaveAsync() {
    using Keys = TimelapseTextKeys;
    const bool leaves = co_await IfAlive(
        *this, _commonPopupOpener->OpenYesNoPopupAsync(TextKey(Keys::StopRecordTitle), TextKey(Keys::StopRecordDesc),
                                                       TextKey(Keys::StopRecordOk)));
    if (leaves) co_await _panelExit->ExitAsync();
}

void UITimelapsePresenter::OnDestroy() {
    _videoEvents.Dispose();
    _silence.Dispose();
    std::error_code ignored;
    // The overload with an error code keeps a failed removal from throwing, so ReleaseVillage
    // below still runs.
    if (!_videoFileCreatedPath.empty()) std::filesystem::remove(_videoFileCreatedPath, ignored);
    ReleaseVillage();
}

// Undoes HoldTrains: the train events are fired before updates are allowed again.
void UITimelapsePresenter::ReleaseVillage() const {
    _eventBus->OnFireCreateTrainNode();
    _eventBus->OnFireResetTrain();
    _trainRailData->IsUpdate = true;
    if (_combined) _combined->DiscardAllRenderers();
}

void UITimelapsePresenter::Describe(ComponentRecord<UITimelapsePresenter>& record) {
    using Self = UITimelapsePresenter;
    record.Fields<&Self::_preview, &Self::_fsmController, &Self::_videoFSMController, &Self::_player,
                  &Self::_videoPlayer, &Self::_progress, &Self::_progressText>();
    record.Injects<&Self::_userRecord, &Self::_segment, &Self::_alert, &Self::_eventBus, &Self::_panelExit,
                   &Self::_commonPopupOpener, &Self::_gameBgmPlayer, &Self::_trainRailData, &Self::_buildings>();
    record.Operations<&Self::OnClickPlay, &Self::OnClickSave, &Self::OnClickShare, &Self::HandleOnBackKey>();
}

}
