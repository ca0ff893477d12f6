/*
 * Declares a cell that shows one costume and reports a click on it with the costume's key. Its
 * owner calls Init once and LoadContents whenever the cell is to show another costume, while the
 * pointer handlers always work with the key loaded last.
 */
#pragma once

#include <optional>

#include "Base/Types/ShopKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"

namespace Nimb::Framework {

// A costume that can be chosen.
class UICostumeItemCellPresenter : public Component {
public:
    void Init(std::function<void(CostumeItemKey)> onClick);
    virtual void LoadContents(CostumeItemKey key, std::optional<PipoFashionKey> hairColorKey = std::nullopt);
    void SetSelect(bool isSelected);
    void SetFocus(bool isFocused);
    // Both forms only pass on to the loader of the picture, which must be set.
    void SetMeshRenderSetting(PipoFashionPartType part) { _uiContentsLoaderCostume->SetMeshRenderSetting(part); }
    void SetMeshRenderSetting(const std::string& presetName) {
        _uiContentsLoaderCostume->SetMeshRenderSetting(presetName);
    }

    void HandleOnClickIcon() { _onClick(_costumeItemKey); }
    void HandleOnLongPointDownIcon();
    void HandleOnLongPointUpIcon();
    static void Describe(ComponentRecord<UICostumeItemCellPresenter>& record);

private:
    // Builds the default look and fills the private handles below.
    friend class CostumeCellBuilder;
    Handle<UIContentsLoaderCostume> _uiContentsLoaderCostume;
    Handle<SimpleFSMController> _selectFSMController;
    Handle<SceneObject> _focus;
    Optional<UIItemSimpleTooltipOpener> _itemSimpleTooltipOpener;
    // Until LoadContents this is a default key, which a click would report as it stands.
    CostumeItemKey _costumeItemKey;
    Event<CostumeItemKey> _onClick;
    Subscriptions _subscriptions;
};

}
