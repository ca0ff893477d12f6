/*
 * Declares the panel that edits the rules of one scene and can delete it. The panel is given its
 * scene through LoadContent, and a click on delete runs DeleteAsync, which asks and then calls
 * Delete.
 */
#pragma once

#include <memory>

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
struct IPanelExit;
}

namespace Nimb::Game {

class CommonPopupOpener;

// The rules of a scene, and the way to be rid of it.
class UISceneEditorPresenter : public Component {
public:
    void LoadContent(const std::shared_ptr<PlaySceneEdited>& scene);
    void OnClickDelete();
    static void Describe(ComponentRecord<UISceneEditorPresenter>& record);

private:
    int Index() const;
    Task<> DeleteAsync();
    // Asks nothing, so it may only run after DeleteAsync has its confirmations.
    void Delete() const;

    Handle<UIText> _title;
    Handle<UIPlayRuleSetEditorPresenter> _ruleSetEditorPresenter;
    Handle<SceneObject> _deleteButton;
    PlayMapEdited* _playMap = nullptr;
    PlaySceneEditedModel* _sceneEditedModel = nullptr;
    PlayMapPresetRequirementState* _presetRequirementState = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    SignalBus* _signalBus = nullptr;
    const TextRepo* _textRepo = nullptr;
    // Compared by pointer to find the index, so it must be the very object that the map holds.
    std::shared_ptr<PlaySceneEdited> _scene;
    OneFlow _flow;
};

}
