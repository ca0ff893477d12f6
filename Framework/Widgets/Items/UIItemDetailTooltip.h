/*
 * Separates what a detail tooltip says from how it is drawn. The presenter knows only the provider
 * interface, so another kind of item needs a new provider and no change to the view. LoadContents
 * sets up the whole view for a preset, while the small setters let a caller change single parts
 * afterwards, such as the progress bar during a long press.
 */
#pragma once

#include "Base/Types/ShopKeys.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/PlayerServices.h"

namespace Nimb::Data {
struct FunctionalItemInfo;
}

namespace Nimb::Framework {

// What a detail tooltip says of an item.
struct IUIItemTooltipInfoProvider {
    virtual ~IUIItemTooltipInfoProvider() = default;
    virtual std::string GetItemName() const = 0;
    virtual std::string GetHowToGet() const = 0;
    virtual int GetStockCount() const = 0;
    // Whether a long press moves there.
    virtual bool EnableLongPressMove() const = 0;
};

// Answers for one functional item at a time. It holds references to the inventory and both lookups
// without owning them, so they must outlive it.
class UIFunctionalItemTooltipInfoProvider : public Object, public IUIItemTooltipInfoProvider {
public:
    UIFunctionalItemTooltipInfoProvider(const FunctionalItemInventory& itemInventory, const TextRepo& textRepo,
                                        const FunctionalItemTable& functionalItemTable)
        : _itemInventory(itemInventory), _textRepo(textRepo), _functionalItemTable(functionalItemTable) {}

    // Comes before all else.
    void Initialize(FunctionalItemKey functionalItemKey);
    std::string GetItemName() const override;
    std::string GetHowToGet() const override;
    int GetStockCount() const override;
    bool EnableLongPressMove() const override;

private:
    const FunctionalItemInventory& _itemInventory;
    const TextRepo& _textRepo;
    const FunctionalItemTable& _functionalItemTable;
    // Null until Initialize has run. The getters follow it without a check, which is why that call
    // must come first.
    const FunctionalItemInfo* _functionalItemInfo = nullptr;
};

// Both presets fill in the same texts and stock; they differ only in whether the progress bar may
// appear.
enum class UIItemDetailTooltipPreset { RequirementCell_Move, RequirementCell };

class UIItemDetailTooltipPresenter : public Component {
public:
    // Throws an ArgumentOutOfRangeException for what is no preset.
    void LoadContents(const IUIItemTooltipInfoProvider& provider, UIItemDetailTooltipPreset preset);
    void ShowItemName(const std::string& text) { _itemName->Text = text; }
    void ShowHowToGet(const std::string& text);
    void ShowStockCount(int count);
    void SetBottomActive(bool timer, bool customText);

    // Tells how long a long press still takes. Whoever hears the press moves it.
    bool IsShowingProgressBar() const { return _progressBar->IsActiveSelf(); }
    // LoadContents sets this back to 0, so a fill set before loading is lost.
    void SetProgressFill(float value) { _progressFill->FillAmount = value; }
    void SetActiveProgressBar(bool isActive) { _progressBar->SetActive(isActive); }

    // Hides the timer and the custom text from the start, whatever state the template was saved
    // in.
    void OnAwake() override { SetBottomActive(false, false); }
    static void Describe(ComponentRecord<UIItemDetailTooltipPresenter>& record);

private:
    Handle<UIText> _itemName;
    Handle<SceneObject> _stockContainer;
    Handle<UIText> _stockAmount;
    Handle<SceneObject> _ingredientsContainer;
    Handle<UIText> _howToGetText;
    Handle<SceneObject> _timerContainer;
    Handle<SceneObject> _customTextContainer;
    Handle<SceneObject> _progressBar;
    Handle<SlicedFilledImage> _progressFill;
};

}
