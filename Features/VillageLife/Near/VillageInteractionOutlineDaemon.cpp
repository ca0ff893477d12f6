/*
 * Keeps outlines in step with the object manager. Recognition adds an outline or switches an
 * existing one on, its loss switches it off, and a change of the interactable object swaps the
 * colours. The manager announces recognition first, so the outline is normally there when the
 * colour is set. A new controlled character gets a mask component instead.
 */
#include "Features/VillageLife/Near/VillageInteractionOutlineDaemon.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/VillageLife/Near/VillageInteractionConfig.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"

namespace Nimb::Game {

namespace {

void SetColor(const SceneObject* object, Color color) {
    // Null is a normal argument, as either side of a change may be missing.
    auto* outline = object ? object->GetComponent<SSOutlineFeed>() : nullptr;
    if (outline) outline->Color = color;
}

}

VillageInteractionOutlineDaemon::VillageInteractionOutlineDaemon(const VillageInteractionConfig& config,
                                                                 PipoControlModeEventBus& eventBus,
                                                                 VillageInteractionObjectManager& manager)
    : _config(config) {
    eventBus.OnCreateControllingCharacter.Add(*this, &VillageInteractionOutlineDaemon::HandleOnCreateCharacter);
    manager.OnObjectRecognized.Add(*this, &VillageInteractionOutlineDaemon::HandleOnRecognized);
    manager.OnObjectUnrecognized.Add(*this, &VillageInteractionOutlineDaemon::HandleOnUnrecognized);
    manager.OnInteractableObjectChanged.Add(*this, &VillageInteractionOutlineDaemon::HandleOnInteractableObjectChanged);
}

VillageInteractionOutlineDaemon::~VillageInteractionOutlineDaemon() {
    // Holds just the outlines added here; those found on an object stay with it. A handle is empty
    // if the object went first.
    for (const Handle<SSOutlineFeed>& outline : _outlines) {
        if (outline) DestroyImmediate(outline.Get());
    }
}

void VillageInteractionOutlineDaemon::HandleOnCreateCharacter(SceneObject& character) {
    SSOutlineMaskFeed::AddComponent(character, OutlineCollecting::Now);
}

void VillageInteractionOutlineDaemon::HandleOnRecognized(SceneObject& object) {
    // Switching on again leaves the colour as it is, which works because the change of the
    // interactable object resets the colour of the previous one.
    if (auto* outline = object.GetComponent<SSOutlineFeed>()) return outline->SetEnabled(true);
    _outlines.emplace_back(
        SSOutlineFeed::AddComponent(object, OutlineCollecting::Now, _config.OutlineColor_RecognizedObject));
}

void VillageInteractionOutlineDaemon::HandleOnUnrecognized(SceneObject& object) {
    if (auto* outline = object.GetComponent<SSOutlineFeed>()) outline->SetEnabled(false);
}

void VillageInteractionOutlineDaemon::HandleOnInteractableObjectChanged(SceneObject* object, SceneObject* previous) {
    SetColor(object, _config.OutlineColor_InteractableObject);
    SetColor(previous, _config.OutlineColor_RecognizedObject);
}

}
