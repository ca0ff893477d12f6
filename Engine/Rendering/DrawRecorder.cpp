/*
 * Copies each draw call given to Record into every living recorder. Recorders enter a shared list
 * when constructed and leave it when destroyed, so several can listen at once.
 */
#include "Engine/Rendering/DrawRecorder.h"

#include "Engine/Rendering/Graphics.h"

namespace Nimb::Engine {

namespace {

std::vector<DrawRecorder*> recorders;

}

DrawRecorder::DrawRecorder() { recorders.push_back(this); }
DrawRecorder::~DrawRecorder() { std::erase(recorders, this); }

bool DrawRecorder::IsActive() { return !recorders.empty(); }

void DrawRecorder::Record(const DrawCall& call) {
    for (DrawRecorder* recorder : recorders) {
        // Instances and properties are copied, since the call only points to them.
        recorder->Draws.push_back(
            {call.Mesh, call.SubMesh, call.Material, call.Pass, call.Instances ? call.Instances->Count : 1,
             call.Instances ? call.Instances->Matrices : std::vector{call.LocalToWorld},
             call.Properties ? *call.Properties : MaterialPropertyBlock(), Graphics::CurrentCamera()});
    }
}

}
