#include <algorithm>

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Screens/PartLook.h"
#include "Framework/Looks/Pointers/ObserverLongPointUpDownAndTouchTrigger.h"
#include "Framework/Looks/States/ObjectStates.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Costumes/CostumeRows.h"

// How costumes stand in the rows of default screens.
namespace Nimb::Framework {

class CostumeCellBuilder {
public:
    static Component& Add(const PartPlan& plan) {
        const Theme& theme = Theme::Current();
        UIImage& plate = Controls::AddImage(plan.Name, plan.Parent, theme.Background);
        plate.CornerRadius = theme.ControlRadius;
        Controls::SetPreferredSize(plate, Size, Size);
        auto& cell = plate.Owner().AddComponent<UICostumeItemCellPresenter>();
        const PartPlan picture{"Costume", "", plan.Notes, SectionShape::Tile, plate.GetTransform()};
        const PartLook& look = *PartLook::Find(ComponentClass::Of<UIContentsLoaderCostume>());
        cell._uiContentsLoaderCostume = dynamic_cast<UIContentsLoaderCostume&>(look.Make(picture));
        SceneObject& selected = AddFrame("Selected", plate, theme.Primary);
        cell._selectFSMController = plate.Owner().AddComponent<SimpleFSMController>();
        AddSwitch(*cell._selectFSMController, selected, {false, true});
        cell._focus = AddFrame("Focus", plate, theme.Accent);
        plate.Owner().AddComponent<ObserverLongPointUpDownAndTouchTrigger>().Connect(
            {cell, "HandleOnClickIcon", {}}, {cell, "HandleOnLongPointDownIcon", {}},
            {cell, "HandleOnLongPointUpIcon", {}});
        return cell;
    }

    // A row shows as many cells as it has costumes.
    static void ConnectToRow(Component& cell, const Notes&, const ISectionParts& section) {
        const auto* row = cell.GetComponentInParent<UICostumeItemGroupCellPresenter>();
        auto* controller = row ? row->GetComponent<SimpleFSMController>() : nullptr;
        if (!controller) return;
        const std::vector<SceneObject*> cells = section.Find("_costumeItemCellList");
        const auto index = std::ranges::find(cells, &cell.Owner()) - cells.begin();
        std::vector<bool> isShown;
        for (std::ptrdiff_t count = 0; count <= std::ssize(cells); ++count) isShown.push_back(count > index);
        AddSwitch(*controller, cell.Owner(), isShown);
    }

private:
    static constexpr float Size = 180;

    static SceneObject& AddFrame(const std::string& name, UIImage& plate, Color color) {
        UIImage& frame = Controls::AddImage(name, plate.GetTransform(), Color::Clear);
        frame.Border = {color, 6};
        frame.CornerRadius = plate.CornerRadius;
        frame.RaycastTarget = false;
        frame.Owner().SetActive(false);
        return frame.Owner();
    }
    static void AddSwitch(SimpleFSMController& controller, SceneObject& target, const std::vector<bool>& isShown) {
        auto& machine = controller.Owner().AddComponent<SimpleFSMSetActive>();
        machine.SetTarget(target);
        for (const bool isActive : isShown) machine.StateDefs.push_back({isActive});
        controller.AddStateMachine(machine);
    }
};

namespace {
const RegisterPartLook<UICostumeItemCellPresenter> look({PartPlace::Value, &CostumeCellBuilder::Add,
                                                         &CostumeCellBuilder::ConnectToRow});
}

}
