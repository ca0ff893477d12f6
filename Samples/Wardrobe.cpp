#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Screens/RegisterScreen.h"
#include "Framework/Widgets/Costumes/UICostumeItemListPresenter.h"
#include "Framework/Widgets/Elements/ProgressBars.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/Elements/UIElementPlusMinusInput.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"
#include "Samples/Blocks.h"
#include "Samples/Interface.h"

// Costumes to try on, shown by a hidden figure that wears them.
namespace Nimb::Samples {

using namespace Framework;

namespace {

constexpr int CostumeCount = 11;
constexpr Color Cloth[] = {{0.91f, 0.42f, 0.38f}, {0.30f, 0.62f, 0.86f}, {0.95f, 0.76f, 0.30f}, {0.45f, 0.74f, 0.47f}};

// Made of blocks: a head and a body, in what it was dressed in.
class Figure : public Blocks, public IPipoBaseSkeleton, public IPipoAppearanceServiceCollection {
public:
    void Initialize() override {}
    void UpdateRendererByMaterialSet() override {}
    SceneObject& Root() override { return Owner(); }

    PipoAppearance GenerateOnlyOnePartsAppearance(CostumeItemKey key, std::optional<PipoFashionKey>) const override {
        PipoAppearance appearance;
        appearance.TopFashionKey = PipoFashionKey(key.GetValue());
        return appearance;
    }
    void ApplyAppearance(IPipoBaseSkeleton&, const PipoAppearance& appearance) const override {
        auto& self = const_cast<Figure&>(*this);
        while (GetTransform().ChildCount() > 0) DestroyImmediate(&GetTransform().GetChild(0).Owner());
        self.Dress(appearance.TopFashionKey.Value().GetValue());
    }

private:
    void Dress(int costume) {
        const Color color = Cloth[costume % 4];
        Transform* self = &GetTransform();
        Add("Legs", self, {0, 0, 0}, {1.1f, 0.9f, 0.7f}, {0.35f, 0.38f, 0.48f});
        Add("Body", self, {0, 0.9f, 0}, {1.5f, 1.4f, 0.9f}, color);
        Add("Head", self, {0, 2.3f, 0}, {1.3f, 1.2f, 1.2f}, {0.98f, 0.84f, 0.72f});
        if (costume % 3 == 0) Add("Hat", self, {0, 3.5f, 0}, {1.5f, 0.4f, 1.4f}, color);
        if (costume % 3 == 1) Add("Scarf", self, {0, 2.1f, 0}, {1.6f, 0.3f, 1.1f}, Cloth[(costume + 1) % 4]);
    }
};

std::vector<CostumeItemInfo> MakeCostumes() {
    std::vector<CostumeItemInfo> made;
    for (int i = 1; i <= CostumeCount; ++i) {
        CostumeItemInfo costume;
        costume.Key = CostumeItemKey(i);
        costume.FashionKey = PipoFashionKey(i);
        costume.SortBy = i;
        made.push_back(std::move(costume));
    }
    return made;
}

std::vector<PipoFashionPartInfo> MakeParts() {
    std::vector<PipoFashionPartInfo> made;
    for (int i = 1; i <= CostumeCount; ++i) {
        PipoFashionPartInfo part;
        part.Key = PipoFashionKey(i);
        part.Part = i <= 6 ? PipoFashionPartType::Top : PipoFashionPartType::Coat;
        made.push_back(std::move(part));
    }
    return made;
}

class UIFittingPresenter : public Component {
public:
    void LoadContents(CostumeItemKey key) {
        _costume->LoadContents(key);
        _nameText->Text = "Costume " + key.ToString();
        _levelIcons->LoadContents(Level(key.GetValue() % 5 + 1), PipoGainState::None, PlayAnimation::No);
        _progressBar->SetFillAmount(static_cast<float>(key.GetValue()) / CostumeCount);
        _countInput->LoadContents(1, 1, 20);
        _counting = _countInput->SubscribeCurrent(
            [this, key](int count) { _priceAmount->LoadContentsForNeedAmount(1200, count * key.GetValue() * 100); });
    }
    static void Describe(ComponentRecord<UIFittingPresenter>& record) {
        record.Field("_costume", &UIFittingPresenter::_costume);
        record.Field("_nameText", &UIFittingPresenter::_nameText);
        record.Field("_levelIcons", &UIFittingPresenter::_levelIcons);
        record.Field("_progressBar", &UIFittingPresenter::_progressBar);
        record.Field("_countInput", &UIFittingPresenter::_countInput);
        record.Field("_priceAmount", &UIFittingPresenter::_priceAmount);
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
        for (int i = 1; i <= CostumeCount; ++i) keys.emplace_back(i);
        _costumes->LoadContents(CostumeCategoryType::Dress, keys, {});
        Choose(CostumeItemKey(3));
    }
    static void Describe(ComponentRecord<UIWardrobePanelPresenter>& record) {
        record.Field("_titleText", &UIWardrobePanelPresenter::_titleText);
        record.Field("_costumes", &UIWardrobePanelPresenter::_costumes);
        record.Field("_fitting", &UIWardrobePanelPresenter::_fitting);
    }

private:
    void Choose(CostumeItemKey key) {
        _costumes->RefreshCostumeItemList({key});
        _fitting->LoadContents(key);
    }

    Handle<UIText> _titleText;
    Handle<UICostumeItemListPresenter> _costumes;
    Handle<UIFittingPresenter> _fitting;
};

void BuildWardrobe(Scene&) {
    Container& container = InstallInterface();
    static CostumeItemTable costumes(MakeCostumes());
    static PipoFashionPartTable parts(MakeParts());
    container.BindSingle(costumes);
    container.BindSingle(parts);
    Figure& figure = SceneObject::Create<Figure>("Figure");
    figure.GetTransform().SetPosition({0, -1000, 0});
    container.BindSingle<IPipoBaseSkeleton>(figure);
    container.BindSingle<IPipoAppearanceServiceCollection>(figure);
    OpenScreen("UIWardrobePanel");
}

const RegisterComponent<UIFittingPresenter> registeredFitting;
const RegisterScreen<UIWardrobePanelPresenter> registered("UIWardrobePanel");
const RegisterScene wardrobe("wardrobe", &BuildWardrobe);

}

}
