#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Engine/Video/Fwd.h"
#include "Features/Showcase/Fwd.h"
#include "Framework/Looks/Fwd.h"
#include "Framework/Screens/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Game {

class CommonPopupOpener;
class SegmentCombineSystem;
class TrainRailData;

// Films how an attraction was built, and then lets the player watch, keep and share the film.
class UITimelapsePresenter : public Component {
public:
    // These do nothing before there is a film.
    void OnClickPlay();
    void OnClickSave();
    void OnClickShare();
    // Asks first while it is filming.
    void HandleOnBackKey();

    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UITimelapsePresenter>& record);

private:
    Task<> RecordAsync();
    void HandleOnRecordComplete(const std::string& path);
    void HandleVideoComplete();
    Task<> AskToLeaveAsync();
    void HoldTrains() const;
    void ReleaseVillage() const;

    Handle<RawImage> _preview;
    // Their states: recording and recorded, stopped and playing.
    Handle<Framework::SimpleFSMController> _fsmController, _videoFSMController;
    Handle<TimelapsePlayer> _player;
    Handle<VideoPlayer> _videoPlayer;
    Handle<SlicedFilledImage> _progress;
    Handle<UIText> _progressText;
    const UserRecord* _userRecord = nullptr;
    const SegmentRecord* _segment = nullptr;
    Framework::Alert* _alert = nullptr;
    GameEventBus* _eventBus = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Framework::GameBgmPlayer* _gameBgmPlayer = nullptr;
    TrainRailData* _trainRailData = nullptr;
    SegmentCombineSystem* _buildings = nullptr;
    Handle<SegmentCombineSystem> _combined;

    // Empty until the film is there.
    std::string _videoFileCreatedPath;
    double _startRecordTime = 0;
    float _recordDuration = 1;
    Owned<RenderTexture> _screen;
    Subscription _silence;
    Subscriptions _videoEvents;
    OneFlow _leaving;
};

}
