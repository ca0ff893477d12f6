/*
 * Declares a costume cell that gets its callback once through Init and its contents as often as
 * needed, with the tables passed in on each load.
 */
#pragma once

#include <functional>

#include "Base/Types/PipoKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Data {
class CostumeItemTable;
class PipoFashionPartTable;
}

namespace Nimb::Game {

// A costume of a party, and whether the player has it.
class UIEventHalloweenCostumeCellPresenter : public Component {
public:
    // The order counts twice: the number goes to the state controller, Owned as 0 up to Empty as
    // 3, and the popup sorts by it, which puts Wearing behind NotOwned.
    enum class CostumeState { Owned, NotOwned, Wearing, Empty };
    using OnClickWearButton = std::function<void(CostumeItemKey key)>;

    void Init(OnClickWearButton onClickWearButton) { _onClickWearButton = std::move(onClickWearButton); }
    void LoadContents(CostumeItemKey key, CostumeState state, const CostumeItemTable& costumes,
                      const PipoFashionPartTable& fashionParts);
    void LoadContentsAsEmpty();
    void HandleOnClickWearButton();
    static void Describe(ComponentRecord<UIEventHalloweenCostumeCellPresenter>& record);

private:
    void ShowState(CostumeState state);

    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIContentsLoaderCostume> _contentsLoader;
    Handle<UIText> _costumeItemNameText;
    const TextRepo* _textRepo = nullptr;

    OnClickWearButton _onClickWearButton;
    // The costume loaded last, which a tap on the wear button reports.
    CostumeItemKey _costumeItemKey;
};

}
