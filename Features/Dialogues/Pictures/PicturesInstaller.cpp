/*
 * Hands BindPictures over through a static object, and it binds one image box manager and one full
 * image manager under their interfaces.
 */
#include "Engine/Injection/Container.h"
#include "Features/Dialogues/Pictures/DialogueImageLayers.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindPictures(Container& container) {
    container.BindInterfacesSingle<UIImageBoxManager>();
    container.BindInterfacesSingle<UIFullImageManager>();
}

const Framework::RegisterMainScenePart registeredPictures("DialoguePictures", &BindPictures);

}

}
