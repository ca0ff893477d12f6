/*
 * Fills a footprint with copies of template objects, either along its border or on every chunk.
 * Each resize first hides and destroys the copies of the last one, then places new ones as
 * children, in local positions around the centre of the footprint. The created handles are the
 * only memory of what has to go next time.
 */
#include "World/Land/Resizable/ResizableCopies.h"

#include "Base/Collections/Sequences.h"
#include "Base/Geometry/Rect.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<ResizableFenceObject> registeredResizableFenceObject;
const RegisterComponent<ResizableRepeatedObject> registeredResizableRepeatedObject;

void DestroyCopies(std::vector<Handle<SceneObject>>& copies) {
    for (const Handle<SceneObject>& copy : copies) {
        // A copy may already be gone by other means, which leaves its handle empty.
        if (!copy) continue;
        // They go at the end of the frame, but must not show any more.
        copy->SetActive(false);
        Destroy(copy.Get());
    }
    copies.clear();
}

SceneObject& PlaceCopy(const SceneObject& element, Transform& parent, Vector3 position) {
    SceneObject& copy = Templates::Instantiate(element, &parent);
    copy.GetTransform().SetLocalPosition(position);
    // The template is hidden by then, and its copy would start out hidden as well.
    copy.SetActive(true);
    return copy;
}

}

void ResizableFenceObject::Resize(const UChunk2& size) {
    DestroyCopies(_created);
    Transform& own = GetTransform();
    // The template may be among them.
    for (int i = 0; i < own.ChildCount(); ++i) own.GetChild(i).Owner().SetActive(false);

    const Vector2Int far = size.ToInt2();
    struct Side {
        UChunk2 Start, Step;
        int Count;
    };
    // Each side leaves out its last corner, which is the start of another side, so no corner is
    // taken twice. For 3 by 2 the first side takes (3,2), (2,2) and (1,2), and (0,2) begins the
    // last side. That makes 3 + 2 + 3 + 2 = 10 copies.
    const std::array<Side, 4> sides{{{{far.x, far.y}, UChunk2::Left, far.x},
                                     {{far.x, 0}, UChunk2::Forward, far.y},
                                     {{0, 0}, UChunk2::Right, far.x},
                                     {{0, far.y}, UChunk2::Back, far.y}}};
    float angle = 0;
    for (const auto& [start, step, count] : sides) {
        for (int i = 0; i < count; ++i) {
            const Vector3 corner = (start + step * i).ToUnit3F();
            SceneObject& copy = PlaceCopy(*_element, own, corner - size.ToUnit3F() * 0.5f);
            copy.GetTransform().SetLocalRotation(Quaternion::AngleAxis(angle, Vector3::Up));
            _created.emplace_back(copy);
        }
        // The sides are listed so that a quarter turn more fits each next one: 0, 90, 180 and 270
        // degrees.
        angle += 90;
    }
}

void ResizableRepeatedObject::Resize(const UChunk2& size) {
    for (const Handle<SceneObject>& element : _elements) element->SetActive(false);
    DestroyCopies(_created);
    for (int x = 0; x < size.X.GetValue(); ++x) {
        for (int z = 0; z < size.Z.GetValue(); ++z) {
            // Half the footprint is taken off to centre the grid: for a width of 2, the chunk
            // centres 0.5 and 1.5 become -0.5 and 0.5 chunks.
            const Vector3 center = UChunk2(x, z).Center().ToUnit3F();
            _created.emplace_back(PlaceCopy(*PickRandom(_elements), GetTransform(), center - size.ToUnit3F() * 0.5f));
        }
    }
}

void ResizableFenceObject::Describe(ComponentRecord<ResizableFenceObject>& record) {
    record.Fields<&ResizableFenceObject::_element>();
}

void ResizableRepeatedObject::Describe(ComponentRecord<ResizableRepeatedObject>& record) {
    record.Fields<&ResizableRepeatedObject::_elements>();
}

}
