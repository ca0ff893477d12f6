#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}
namespace Nimb::Framework {
class PanelOpener;
struct IAlert;
}

namespace Nimb::Game {

// Which scene the author sees, and the ways to the others.
class UISceneSelectorPresenter : public Component {
public:
    void SelectPrevScene() { Select(-1); }
    void SelectNextScene() { Select(1); }
    void CreateNewScene();
    void OpenRuleEditor();

    void OnStart() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UISceneSelectorPresenter>& record);

private:
    void Select(int step);
    void Refresh();
    Task<> OpenRuleEditorAsync();

    Handle<UIText> _sceneTitle;
    // The first bit of its state is set when there is one before, the second when there is one behind.
    Handle<Framework::SimpleFSMController> _fsmController;
    // Whether there is nothing in the scene yet.
    Handle<Framework::SimpleFSMController> _emptyStateFsmController;
    PlaySceneEditedModel* _sceneEditedModel = nullptr;
    SignalBus* _signalBus = nullptr;
    const TextRepo* _textRepo = nullptr;
    const Data::MultiPlaySettings* _multiPlaySettings = nullptr;
    Framework::IAlert* _alert = nullptr;
    Framework::PanelOpener* _panelOpener = nullptr;
    Container* _container = nullptr;
    OneFlow _flow;
    Subscriptions _subscriptions;
};

}
