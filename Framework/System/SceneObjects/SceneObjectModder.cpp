/*
 * Keeps the changes wanted for each object id in a small array with one slot per kind of change,
 * whether or not such an object is registered at the moment. Add and Remove store or clear a slot
 * and act at once on the object if the registry has it. HandleChangeRegisteredState does the same
 * work for objects that come or go later, reading the stored slots. All paths end in
 * ApplyModification and EraseModification, which keep no state of their own.
 */
#include "Framework/System/SceneObjects/SceneObjectModder.h"

#include <bit>

#include "Framework/System/SceneObjects/SceneObjectRegistry.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger sceneObjectModderLogger("SceneObjectModder");

std::string Describe(const std::string& id, SceneObjectModType type) { return "id=" + id + " type=" + EnumName(type); }

void ThrowUnlessDeactivate(SceneObjectMod mod) {
    if (mod.Type != SceneObjectModType::Deactivate) throw ArgumentOutOfRangeException("mod: " + EnumName(mod.Type));
}

}

void SceneObjectModder::Add(const std::string& id, SceneObjectMod mod) {
    if (!_mods.ContainsKey(id)) _mods.Set(id, {});
    SceneObjectMod& slot = SlotOf(*_mods.Find(id), mod.Type);
    // One slot holds one change, so a second of the same kind is refused and the first stays. A
    // single Remove therefore ends it, however often Add was called.
    if (slot.IsValid()) {
        sceneObjectModderLogger.Error("이미 동일한 종류의 변경이 존재합니다: " + Describe(id, mod.Type));
        return;
    }
    // Stored even when the id has no object yet; HandleChangeRegisteredState applies it once one
    // is registered.
    slot = mod;
    if (SceneObject* object = _registry.TryGet(id)) ApplyModification(*object, mod);
}

void SceneObjectModder::Remove(const std::string& id, SceneObjectModType type) {
    Mods* mods = _mods.Find(id);
    if (!mods) return;
    // Only the slot is emptied. The id keeps its entry, so a later Add finds a free slot there.
    const SceneObjectMod removed = std::exchange(SlotOf(*mods, type), {});
    if (!removed.IsValid()) {
        sceneObjectModderLogger.Error("지우려고 했던 변경사항이 실제로 존재하지 않습니다: " + Describe(id, type));
    } else if (SceneObject* object = _registry.TryGet(id)) {
        EraseModification(*object, removed);
    }
}

void SceneObjectModder::HandleChangeRegisteredState(const std::string& id, SceneObject& object, bool isAdded,
                                                    bool isDestroying) {
    // An object that is being destroyed is left as it is, since undoing a change would activate it
    // on its way out. The stored changes stay for the next object with this id.
    const Mods* found = isDestroying ? nullptr : _mods.Find(id);
    if (!found) return;
    // Walks a copy, because SetActive can set off code that calls Add or Remove and so changes the
    // stored array.
    for (const SceneObjectMod mod : Mods(*found)) {
        if (mod.IsValid()) isAdded ? ApplyModification(object, mod) : EraseModification(object, mod);
    }
}

void SceneObjectModder::ApplyModification(SceneObject& object, SceneObjectMod mod) {
    ThrowUnlessDeactivate(mod);
    object.SetActive(false);
}

void SceneObjectModder::EraseModification(SceneObject& object, SceneObjectMod mod) {
    ThrowUnlessDeactivate(mod);
    if (object.IsActiveSelf())
        sceneObjectModderLogger.Error(&object, "이미 게임오브젝트가 활성화 상태입니다: " + object.Name);
    object.SetActive(true);
}

int SceneObjectModder::ToArrayIndex(SceneObjectModType type) {
    // Deactivate is 1, whose lowest set bit is at place 0, so it gets slot 0. None has no bit set
    // and gives 32, which SlotOf rejects. A kind with the value 2 would give 1 and need a longer
    // Mods array.
    return std::countr_zero(static_cast<std::uint32_t>(type));
}

SceneObjectMod& SceneObjectModder::SlotOf(Mods& mods, SceneObjectModType type) {
    const auto index = static_cast<std::size_t>(ToArrayIndex(type));
    if (index >= mods.size()) throw ArgumentOutOfRangeException("type: " + EnumName(type));
    return mods[index];
}

}
