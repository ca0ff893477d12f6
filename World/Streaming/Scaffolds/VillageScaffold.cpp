/*
 * Builds, lends and takes back the objects that carry decorations for other players' villages. A
 * factory gives its pool BuildScaffold as the maker, so the decorators belong to the scaffold and
 * serve one village after another. Create only names and places a scaffold; Decorate then hands
 * its decorators the village. Destroy undecorates a scaffold before it goes back to the pool.
 */
#include "World/Streaming/Scaffolds/VillageScaffold.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Log.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/RectTransform.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger villageScaffoldLogger("VillageScaffold");

VillageScaffold& BuildScaffold(Container& container, const VillageScaffoldDef& def, Transform* parent) {
    VillageScaffold& scaffold = SceneObject::Create<VillageScaffold>("VillageScaffold", parent);
    scaffold.Owner().Layer = def.Layer;
    for (const auto& [name, make] : def.Decorators) {
        Transform& child = CreateScaffoldChild(name, def.Layer, scaffold.GetTransform());
        scaffold.Decorators.push_back(make(container, child));
    }
    return scaffold;
}

}

Transform& CreateScaffoldChild(const std::string& name, int layer, Transform& parent) {
    std::vector<const ComponentClass*> classes;
    // The extra components are passed to the creation itself. For other layers the list stays
    // empty.
    if (layer == VillageScaffoldDef::PinLayer) {
        classes = {&ComponentClass::Of<RectTransform>(), &ComponentClass::Of<CanvasGroup>()};
    }
    SceneObject& child = SceneObject::Create(name, &parent, classes);
    child.Layer = layer;
    return child.GetTransform();
}

void VillageScaffold::Decorate(const VillageScaffoldDecorateContext& context) {
    if (_isDecorated) {
        const std::string guid = context.VillageGuid().ToString();
        return villageScaffoldLogger.Error("이미 활성화된 Decorator 입니다. 무시합니다: " + guid);
    }
    GetTransform().SetPosition(context.RenderCellCoord.Min().ToMeter().ToUnit3F());
    for (const auto& decorator : Decorators) RunLogged([&] { decorator->Decorate(context); });
    // Set after the loop, so IsDecorated is still false while the decorators run.
    _isDecorated = true;
}

void VillageScaffold::Undecorate() {
    if (!_isDecorated) return villageScaffoldLogger.Error("이미 비활성화된 Decorator 입니다. 무시합니다.");
    for (const auto& decorator : Decorators) RunLogged([&] { decorator->Undecorate(); });
    _isDecorated = false;
}

void VillageScaffold::Purge() {
    // Tested here because Undecorate would log an error for a scaffold that was never shown.
    if (_isDecorated) Undecorate();
}

VillageScaffoldFactory::VillageScaffoldFactory(Container& container, Transform& root, const ICoordTranslator& coords,
                                               VillageScaffoldDef def)
    : _coords(coords),
      _root(CreateScaffoldChild("VillageScaffoldRoot", def.Layer, root)),
      _pool(std::make_shared<AnySceneObjectPool>("VillageScaffoldPool",
                                                 [&container, def = std::move(def)](Transform* parent) -> SceneObject& {
                                                     // The pool keeps this maker, which owns its copy of
                                                     // def but only refers to the container. The
                                                     // container must therefore live as long as the pool.
                                                     return BuildScaffold(container, def, parent).Owner();
                                                 })) {
    _pool.Capacity() = 4;
}

VillageScaffold& VillageScaffoldFactory::Create(const GCell2& cell) {
    VillageScaffold& scaffold = _pool.Borrow(_root.Get());
    scaffold.Owner().Name = "VillageScaffold: " + cell.ToString();
    // As large as the world, whatever the scale of the root.
    Transform& place = scaffold.GetTransform();
    // Undoes the scale of the topmost transform: at 0.5 the local scale becomes 2, and 0.5 * 2 is
    // 1 again. Only x is read, so that scale must be the same on all axes, and scales between the
    // two are not undone.
    place.SetLocalScale(Vector3::One / place.Root().LocalScale().x);
    place.SetPosition(_coords.ToFloating(cell).Min().ToMeter().ToUnit3F());
    return scaffold;
}

void VillageScaffoldFactory::Destroy(VillageScaffold& scaffold) {
    scaffold.Purge();
    // The parent tells whose scaffold it is, so a lent one must stay under _root or it will not
    // return to the pool.
    if (scaffold.GetTransform().Parent() == _root.Get()) _pool.Return(scaffold);
}

}
