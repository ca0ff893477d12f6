/*
 * Declares the popup for one stock. Rename and delete run as coroutines that read the members
 * again after a wait, so stock and scene are kept here as shared owners.
 */
#pragma once

#include <memory>

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
struct IPopupExit;
}

namespace Nimb::Game {

class CommonPopupOpener;
class PlayMapNameInputPopupOpener;
class StockEditorOpener;

// One kind of thing: its name, its values, and the ways to its rules and out of the scene.
class UIStockDetailPopup : public Component {
public:
    using Stock = std::shared_ptr<IPlayStockEdited>;
    using Scene = std::shared_ptr<PlaySceneEdited>;

    void LoadContent(const Stock& stock, const Scene& scene);
    void OnClickRename();
    void OnClickDelete();
    void OnClickEditRule();

    static void Describe(ComponentRecord<UIStockDetailPopup>& record);

private:
    Task<> RenameAsync();
    Task<> DeleteAsync();
    // True means go on, either because the player agreed or because no preset needs this stock.
    // Nothing is changed here.
    Task<bool> AskForPresetAsync();
    Task<bool> AskForInstancesAsync();
    void Delete() const;

    Handle<UIText> _stockName;
    Handle<UIStockPreview> _preview;
    Handle<UIPlayRuleConstantList> _constantList;
    // Injected and borrowed, like the pointers below; null until injection has run.
    Framework::IPopupExit* _popupExit = nullptr;
    StockEditorOpener* _stockEditorOpener = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    PlayMapInstanceCollection* _instances = nullptr;
    PlayMapPresetRequirementState* _presetRequirementState = nullptr;
    PlayMapEdited* _playMapEdited = nullptr;
    SignalBus* _signalBus = nullptr;
    PlayMapNameInputPopupOpener* _names = nullptr;
    // Null until LoadContent, which the click handlers rely on.
    Stock _stock;
    Scene _scene;
    OneFlow _flow;
};

}
