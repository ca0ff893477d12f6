#pragma once

#include <functional>
#include <vector>

#include "Engine/Interface/GridView.h"
#include "Engine/Rendering/Material.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeEventBus.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Base {
class UIMeshRender;
}

namespace Nimb::Game {

class MypoCustomizeServant;
class PipoAppearanceServiceCollection;
class UIMypoSkinColorListPresenter;

// A part of the face, in the colours of the player's own Pipo.
class UIMypoCustomizeItemCellPresenter : public Component {
public:
    void LoadContents(PipoFashionKey key, std::function<void()> callback);
    void SetSelect(bool isSelected) { _selectFSMController->SetStateWithoutTransition(isSelected); }
    void HandleOnClick();
    static void Describe(ComponentRecord<UIMypoCustomizeItemCellPresenter>& record);

private:
    void RefreshCustomizeItem();

    Handle<Base::UIMeshRender> _meshRender;
    Handle<Framework::SimpleFSMController> _selectFSMController;
    MypoCustomizeServant* _mypoCustomizeServant = nullptr;
    const PipoAppearanceServiceCollection* _pipoAppearanceServiceCollection = nullptr;
    PipoFashionKey _pipoFashionKey;
    std::function<void()> _callback;
    Owned<Material> _material;
};

// The colours of the skin, or the eyebrows, eyes or mouths to choose from.
class UIMypoCustomizeItemListPresenter : public Component {
public:
    void LoadContents(CustomizeCategoryType category);
    // By what the Pipo looks like now.
    void RefreshSelection();
    static void Describe(ComponentRecord<UIMypoCustomizeItemListPresenter>& record);

private:
    void Construct(Container& container);
    void ListFaceParts(PipoFashionPartType part);
    ListViewItem* GetCell(int index);

    // Has a state for each category.
    Handle<Framework::SimpleFSMController> _categoryFSMController;
    Handle<UIMypoSkinColorListPresenter> _mypoSkinColorListPresenter;
    Handle<GridView> _loopGridView;
    const MypoCustomizeServant* _mypoCustomizeServant = nullptr;
    const PipoAppearanceServiceCollection* _pipoAppearanceServiceCollection = nullptr;
    Container* _container = nullptr;
    std::vector<PipoFashionKey> _pipoFashionKeys;
};

}
