#include "World/Buildings/SegmentObjects.h"

#include "Engine/Entities/World.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Assets/BuildingTemplateLoader.h"
#include "World/Buildings/ConstructionBoxSimple.h"
#include "World/Core/NimbSceneObjectEntity.h"
#include "World/Land/Resizable/ResizableSegment.h"

namespace Nimb::Game {

SegmentObjects::SegmentObjects(Named<World, "WorldRoaming"> world, Named<Transform, "WorldRoaming"> root,
                               const GlobalMaterialCatalog& materials, const BuildingTemplateLoader& templates,
                               const ConstructionBoxCatalog& boxes, WorldAnimationPauseFlag& animationPauseFlag)
    : _services{*world, materials, _shaders},
      _root(*root),
      _templates(templates),
      _boxes(boxes),
      _animationPauseFlag(animationPauseFlag),
      _original(Templates::Create("Segment Original", {&ComponentClass::Of<NimbSceneObjectEntity>(),
                                                       &ComponentClass::Of<SegmentSceneObject>()})) {}

SegmentObjects::~SegmentObjects() { DestroyImmediate(_original.Get()); }

SegmentSceneObject& SegmentObjects::Create(Entity entity, std::string name, const FChunk2& origin,
                                           RotationCW4 rotation) {
    SceneObject& object = Templates::Instantiate(*_original, _root.Get());
    object.Name = std::move(name);
    object.GetTransform().SetLocalPosition(origin.ToUnit3F());
    object.GetTransform().SetLocalRotation(RotationCW4Utils::GetQuaternionAroundUpAxis(rotation));
    object.GetComponent<NimbSceneObjectEntity>()->Init(*_services.World, entity);
    auto& segment = *object.GetComponent<SegmentSceneObject>();
    segment.Init(_services, entity);
    return segment;
}

void SegmentObjects::AddConstructionBox(SegmentSceneObject& segment, const UChunk2& size) {
    SceneObject& box = Templates::Instantiate(*_boxes.SimpleConstructionBoxTemplate, &segment.GetTransform());
    box.GetTransform().SetLocalPosition(size.ToUnit3F() * 0.5f);
    ResizableSegment::ApplySegmentSize(box, size);
    if (auto* animation = box.GetComponent<ConstructionBoxSimple>()) animation->Initialize(_animationPauseFlag);
    segment.SetAdditionalRenderer(box.GetTransform());
}

SceneObject& SegmentObjects::AddSceneTemplate(SegmentSceneObject& segment, const UChunk2& size,
                                              const std::string& templateName) {
    SceneObject& body = Templates::Instantiate(_templates.Load(templateName), &segment.GetTransform());
    body.GetTransform().SetLocalPosition(size.ToUnit3F() * 0.5f);
    return body;
}

}
