/*
 * Declares the rule panel of a stock and the opener that pushes it. The opener keeps no state
 * between calls, so stock and scene travel as arguments through the opener to the panel's
 * LoadContent.
 */
#pragma once

#include <memory>

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
class PanelOpener;
}

namespace Nimb::Game {

// The rules of one kind of thing.
class UIStockEditorPresenter : public Component {
public:
    void LoadContent(const std::shared_ptr<IPlayStockEdited>& stock, const std::shared_ptr<PlaySceneEdited>& scene);
    static void Describe(ComponentRecord<UIStockEditorPresenter>& record);

private:
    Handle<UIText> _title;
    Handle<UIStockPreview> _preview;
    Handle<UIPlayRuleSetEditorPresenter> _ruleSetEditorPresenter;
};

class StockEditorOpener : public Object {
public:
    StockEditorOpener(Container& container, Framework::PanelOpener& panelOpener)
        : _container(container), _panelOpener(panelOpener) {}

    // Ends when the rules are shown.
    Task<> OpenAsync(std::shared_ptr<IPlayStockEdited> stock, std::shared_ptr<PlaySceneEdited> scene);

private:
    // Borrowed, as is the panel opener, so both must outlive this object.
    Container& _container;
    Framework::PanelOpener& _panelOpener;
};

}
