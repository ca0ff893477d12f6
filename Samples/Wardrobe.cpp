/*
 * Registers a sample scene that opens one screen with a list of costumes and a fitting area. A
 * choice in the list comes back through a callback to the panel, which marks the costume in the
 * list and hands its key to the fitting presenter. That one derives the name, level, bar and price
 * from the key's number, so no costume data is looked up here.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Objects/Scene.h"
#include "Framework/Widgets/Costumes/UICostumeItemListPresenter.h"
#include "Framework/Widgets/Elements/ProgressBars.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/Elements/UIElementPlusMinusInput.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"
#include "Samples/Interface.h"

// Costumes to try on, shown by a hidden figure that wears them.
namespace Nimb::Samples {

using namespace Framework;

namespace {

constexpr int CostumeCount = 11;

class UIFittingPresenter : public Component {
public:
    void LoadContents(CostumeItemKey key) {
        _costume->LoadContents(key);
        _nameText->Text = "Costume " + key.ToString();
        // Levels run from 1 to 5 and then start over: key 3 gives 4, key 5 gives 1.
        _levelIcons->LoadContents(Level(key.GetValue() % 5 + 1), PipoGainState::None, PlayAnimation::No);
        _progressBar->SetFillAmount(static_cast<float>(key.GetValue()) / CostumeCount);
        _countInput->LoadContents(1, 1, 20);
        // The callback holds the key by value, so each costume needs a subscription of its own.
        // For key 3 and a count of 2 the second amount is 2 * 3 * 100 = 600.
        _counting = _countInput->SubscribeCurrent(
            [this, key](int count) { _priceAmount->LoadContentsForNeedAmount(1200, count * key.GetValue() * 100); });
    }
    static void Describe(ComponentRecord<UIFittingPresenter>& record) {
        using Self = UIFittingPresenter;
        record.Fields<&Self::_costume, &Self::_nameText, &Self::_levelIcons, &Self::_progressBar, &Self::_countInput,
                      &Self::_priceAmount>();
    }

private:
    Handle<UIContentsLoaderCostume> _costume;
    Handle<UIText> _nameText;
    Handle<UIPipoLevelIconListPresenter> _levelIcons;
    Handle<UIElementProgressBar> _progressBar;
    Handle<UIElementPlusMinusInput> _countInput;
    Handle<UIElementAmount> _priceAmount;
    Subscription _counting;
};

class UIWardrobePanelPresenter : public Component {
public:
    void OnStart() override {
        _titleText->Text = "Wardrobe";
        _costumes->Init([this](CostumeItemKey key) { Choose(key); });
        std::vector<CostumeItemKey> keys;
        // Starts at 1, so the last key equals CostumeCount and fills the progress bar.
        for (int i = 1; i <= CostumeCount; ++i) keys.emplace_back(i);
        _costumes->LoadContents(CostumeCategoryType::Dress, keys, {});
        Choose(CostumeItemKey(3));
    }
    static void Describe(ComponentRecord<UIWardrobePanelPresenter>& record) {
        using Self = UIWardrobePanelPresenter;
        record.Fields<&Self::_titleText, &Self::_costumes, &Self::_fitting>();
    }

private:
    // The first costume and every later choice go through here, which keeps list and fitting on
    // the same key.
    void Choose(CostumeItemKey key) {
        _costumes->RefreshCostumeItemList({key});
        _fitting->LoadContents(key);
    }

    Handle<UIText> _titleText;
    Handle<UICostumeItemListPresenter> _costumes;
    Handle<UIFittingPresenter> _fitting;
};

void BuildWardrobe(Scene&) {
    InstallInterface();
    OpenScreen("UIWardrobePanel");
}

const RegisterComponent<UIFittingPresenter> registeredUIFittingPresenter;
// The name has to match the one that BuildWardrobe opens.
const RegisterScreen<UIWardrobePanelPresenter> registeredUIWardrobePanelPresenter("UIWardrobePanel");
const RegisterScene wardrobe("wardrobe", &BuildWardrobe);

}

}
