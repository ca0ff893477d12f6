#pragma once

#include "Engine/Interface/Graphic.h"
#include "Engine/Rendering/Mesh.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// A flat mesh as a part of the interface, as large as its rectangle allows. Its origin lies at the pivot.
class UIMeshRenderer : public Graphic {
public:
    void SetMesh(Mesh* mesh) { _mesh = mesh; }
    // Without a mesh there is nothing to see.
    void Populate(VertexList& vertices) override;
    static void Describe(ComponentRecord<UIMeshRenderer>& record);

private:
    Handle<Mesh> _mesh;
};

}
