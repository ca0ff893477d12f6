/*
 * Declares the cell that the badge panel puts in its grid. The panel gives it the registry and the
 * click handler once, then a badge or nothing each time the cell is shown.
 */
#pragma once

#include <functional>

#include "Base/Types/ShopKeys.h"
#include "Data/Preferences/NewMarks.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Data {
struct BadgeItemInfo;
}

namespace Nimb::Game {

// A badge among the others, or the place for one.
class UIBadgeCollectionBookCellPresenter : public Component {
public:
    void Init(const Data::NewBadgeItemRegistry& newBadges, std::function<void(BadgeKey)> onClick);
    void LoadContents(const Data::BadgeItemInfo& info, bool hasOwned);
    void LoadContents_Empty();
    void HandleOnClick();
    static void Describe(ComponentRecord<UIBadgeCollectionBookCellPresenter>& record);

private:
    // Show casts these to int for the controller, so their order must match its states: Empty is
    // 0, Shine 1, Common 2, NotOwned 3.
    enum class State { Empty, Shine, Common, NotOwned };
    void Show(State state, bool isNew);

    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIElementImageAsync> _icon;
    Handle<SceneObject> _newDotGO;
    const Data::NewBadgeItemRegistry* _newBadgeItemRegistry = nullptr;
    std::function<void(BadgeKey)> _onClick;
    // Set while the cell stands for a badge, owned or not.
    std::optional<BadgeKey> _badge;
};

}
