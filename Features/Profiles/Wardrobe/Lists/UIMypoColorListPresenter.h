/*
 * Declares a colour cell and an abstract colour list with one subclass for hair and one for skin.
 * The base keeps the colours, the selected key and the grid; a subclass only picks the table and
 * says what a chosen colour changes. The cell does not know its list and reports its key through
 * the callback it was given.
 */
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Interface/GridView.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeEventBus.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Data {
struct PipoColorInfo;
}

namespace Nimb::Game {

class MypoCustomizeServant;
class PipoAppearanceServiceCollection;

class UIMypoColorCellPresenter : public Component {
public:
    void LoadContents(PipoFashionKey key, const std::string& icon, std::function<void(PipoFashionKey)> callback);
    void SetSelect(bool isSelected) { _selectFSMController->SetStateWithoutTransition(isSelected); }
    void HandleOnClick();
    static void Describe(ComponentRecord<UIMypoColorCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _selectFSMController;
    Handle<Framework::UIElementImageAsync> _iconImage;
    PipoFashionKey _fashionKey;
    std::function<void(PipoFashionKey)> _callback;
};

// The colours that players can choose from.
class UIMypoColorListPresenter : public Component {
public:
    void LoadContents(PipoFashionKey selected);
    static void Describe(ComponentRecord<UIMypoColorListPresenter>& record);

protected:
    // Leaves out what cannot be unlocked.
    void SetColors(const auto& table);
    // Called on a click, after the selected key is stored and the grid is refreshed.
    virtual void Apply(PipoFashionKey key) = 0;
    // The base only has this injected; the subclasses use it in Apply.
    MypoCustomizeServant* _mypoCustomizeServant = nullptr;

private:
    void HandleOnClickColor(PipoFashionKey key);
    ListViewItem* GetCell(int index);

    Handle<GridView> _loopGridView;
    // Points into the table given to SetColors and keeps its order. A position here is also the
    // item index in the grid.
    std::vector<const Data::PipoColorInfo*> _colors;
    // Set by LoadContents and by a click; decides which cell is marked.
    PipoFashionKey _selectedColorFashionKey;
};

class UIMypoHairColorListPresenter : public UIMypoColorListPresenter {
public:
    static void Describe(ComponentRecord<UIMypoHairColorListPresenter>& record);

private:
    void Construct(const PipoAppearanceServiceCollection& services);
    void Apply(PipoFashionKey key) override;
};

class UIMypoSkinColorListPresenter : public UIMypoColorListPresenter {
public:
    static void Describe(ComponentRecord<UIMypoSkinColorListPresenter>& record);

private:
    void Construct(const PipoAppearanceServiceCollection& services);
    void Apply(PipoFashionKey key) override;
};

}
