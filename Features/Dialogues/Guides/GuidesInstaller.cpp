/*
 * Registers the guide bindings as a part of the main scene. A static object passes BindGuides on
 * under the name Guides, and BindGuides fills the container it is given with the locks, the bubble
 * player, the touch guides and the other openers. Bubbles and markers share GuideDialogueRoot, the
 * markers through a child made here.
 */
#include "Engine/Injection/Container.h"
#include "Features/Dialogues/Guides/ContentsGuideOpener.h"
#include "Features/Dialogues/Guides/DragGuideManager.h"
#include "Features/Dialogues/Guides/GuideDialoguePlayer.h"
#include "Features/Dialogues/Guides/GuideLocks.h"
#include "Features/Dialogues/Guides/MessageGuideOpener.h"
#include "Features/Dialogues/Guides/TouchGuideOpener.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

// Markers lie below the bubbles that explain them.
void BindTouchGuides(Container& container) {
    // The parent is resolved at once, so GuideDialogueRoot has to be bound before this runs.
    auto& root =
        SceneObject::Create<RectTransform>("TouchGuides", &container.Resolve<RectTransform>("GuideDialogueRoot"));
    root.Expand();
    // This id is what the Named arguments of TouchGuideMarkers and DragGuideManager ask for.
    container.BindSingle(root).WithId("TouchGuideRoot");
    container.BindInterfacesSingle<TouchGuideTargetResolver>();
    container.BindSingle<TouchGuideMarkers::Taps>();
    container.BindSingle<TouchGuideMarkers>();
    container.BindSingle<TouchGuideOpener::Events>();
    container.BindInterfacesSingle<TouchGuideOpener>();
}

void BindGuides(Container& container) {
    container.BindSingle<GuideLocks>();
    container.BindInterfacesAndSelfSingle<GuideDialoguePlayer>();
    BindTouchGuides(container);
    container.BindSingle<ContentsGuideOpener>();
    container.BindSingle<MessageGuideOpener>();
    container.BindSingle<DragGuideManager>();
}

const Framework::RegisterMainScenePart registeredGuides("Guides", &BindGuides);

}

}
