/*
 * Declares the panel that ties the map's info, its settings and its music together. It owns little
 * itself: the injected pointers are borrowed, and what it changes lives in the map's info. Its own
 * state is the music it has started, the running flow and its subscriptions.
 */
#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Base {
struct PlayMapInfoEdited;
}
namespace Nimb::Data {
class PlayMapBgmTable;
struct MultiPlaySettings;
}
namespace Nimb::Framework {
class GameBgmPlayer;
class PanelOpener;
struct IPanelExit;
}

namespace Nimb::Game {

class PlayMapAreaPresenter;
class PlayMapReloadVillageService;
class UIPlaySettingTextInput;

// The map as a whole: what others read of it, where it is played, and how.
class UIPlaySettingsPanelPresenter : public Component {
public:
    void EditPlayArea();
    void CapturePlayMapImage();
    void ReloadPlayMapVillage();
    void TryExitPanel();

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPlaySettingsPanelPresenter>& record);

private:
    void LoadTexts();
    void ApplyPlayMapImage();
    // The music of the map is heard as soon as something is changed.
    void HandleAfterUpdateSetting();
    // Waits for the capture panel and puts its picture into the map's info.
    Task<> CaptureAsync();
    // Leaves only if both texts are accepted.
    Task<> ExitAsync();

    Handle<UIPlaySettingTextInput> _playMapTitle, _playMapDescription;
    Handle<RawImage> _playMapImage;
    // Whether there is a picture.
    Handle<Framework::SimpleFSMController> _fsmController;
    Container* _container = nullptr;
    PlayMapEdited* _playMap = nullptr;
    // Receives name, description and picture as soon as they are accepted, before any saving.
    Base::PlayMapInfoEdited* _playMapInfo = nullptr;
    PlayMapAreaPresenter* _areaPresenter = nullptr;
    Framework::PanelOpener* _panelOpener = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    PlayMapReloadVillageService* _reloadVillageService = nullptr;
    PlayMapSaveState* _state = nullptr;
    PlayMapSaver* _saver = nullptr;
    SignalBus* _signalBus = nullptr;
    const Data::MultiPlaySettings* _multiPlaySettings = nullptr;
    Framework::GameBgmPlayer* _bgmPlayer = nullptr;
    const Data::PlayMapBgmTable* _bgmTable = nullptr;
    // The piece this panel has put on, and must take off again. Empty until a setting changes.
    std::optional<std::string> _playedMusic;
    // Shared by the play area, the capture and the exit.
    OneFlow _flow;
    Subscriptions _subscriptions;
};

}
