#pragma once

#include <map>

#include "Base/Scenes/SceneObjectGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/Task.h"
#include "Features/Showcase/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

// One picture of a village at a time, with a dot for each that there is.
class UIRepresentativeImageListBasePresenter : public Component {
public:
    using Slot = RepresentativeImageSlotType;

    Slot CurrentSlot = Slot::Representative;

    // Whoever gives them keeps them.
    void LoadContents(Slot startSlotType, const std::map<Slot, Handle<Texture>>& images);
    void LoadContents(Slot startSlotType, const std::map<Slot, Task<std::shared_ptr<Texture2D>>>& imageTasks);
    // False when there is none.
    bool TrySetPage(Slot targetSlot);
    void HandleClickLeftButton() { Turn(-1); }
    void HandleClickRightButton() { Turn(1); }

    static void Describe(ComponentRecord<UIRepresentativeImageListBasePresenter>& record);

private:
    struct Page {
        Handle<Texture> Image;
        // What was loaded for this page.
        std::shared_ptr<Texture2D> Held;
        bool IsLoading = false;
        Handle<UIImage> Dot;
    };

    void AddDot(Page& page) const;
    Task<> UpdateImageAsync(Slot slot, Task<std::shared_ptr<Texture2D>> task);
    void ShowImage(const Page& page) const;
    void ShowDots() const;
    void Turn(int step);
    void Begin(Slot startSlotType);

    Handle<RawImage> _originalImage;
    // Its states: a picture, an empty place, and one that is being loaded.
    Handle<Framework::SimpleFSMController> _slotFSMController;
    Handle<SceneObjectGroup> _representativeGroup, _pageButtonGroup;
    Handle<Transform> _pageDotRoot;
    Handle<SceneObject> _pageDotOriginal;
    Color _pageDotNotSelectedColor = Color::White;
    float _selectPageDotHeight = 0, _notSelectPageDotHeight = 0;
    std::map<Slot, Page> _pages;
};

}
