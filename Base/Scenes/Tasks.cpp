/*
 * Reports what tasks fail with, and ties cancellation sources to the life of a scene object.
 * WithExceptionLogger returns a new task that the continuation of the old one completes, after any
 * logging. The registration functions put a component on the object that collects sources and
 * cancels them when it is destroyed.
 */
#include "Base/Scenes/Tasks.h"

#include <vector>

#include "Engine/Core/Log.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Base {

void LogFailureUnlessCancelled(const std::exception_ptr& error) {
    try {
        // Throwing it again is how its type is learned. The pointer must not be null.
        std::rethrow_exception(error);
    } catch (const OperationCancelledException&) {
    } catch (...) {
        Log::Exception(error);
    }
}

Task<> WithExceptionLogger(const Task<>& task) {
    CompletionSource<> source;
    task.ContinueWith([source](const Task<>& ended) mutable {
        const std::exception_ptr error = ended.Error();
        if (!error) return source.SetResult();
        LogFailureUnlessCancelled(error);
        // A cancellation is not logged but still passed on, so whoever awaits the new task meets
        // it.
        source.SetException(error);
        source.GetTask().Error();
    });
    return source.GetTask();
}

namespace {

class CancellationOnDestroy : public Component {
public:
    // One that never awoke gets no other call.
    ~CancellationOnDestroy() override { CancelAll(); }

    void Add(const CancellationSource& source) { _sources.push_back(source); }
    void OnDestroy() override { CancelAll(); }

private:
    void CancelAll() {
        // The list is emptied before the first cancel, so the destructor finds nothing left after
        // OnDestroy.
        for (CancellationSource& source : std::exchange(_sources, {})) {
            RunLogged([&] { source.CancelAndDispose(); });
        }
    }

    std::vector<CancellationSource> _sources;
};

}

void RegisterRaiseCancelAndDisposeOnDestroy(const CancellationSource& source, SceneObject& object) {
    // Further sources for the same object join the list of the component that is already there.
    object.GetOrAddComponent<CancellationOnDestroy>().Add(source);
}

void RegisterRaiseCancelAndDisposeOnDestroy(const CancellationSource& source, const Component& component) {
    RegisterRaiseCancelAndDisposeOnDestroy(source, component.Owner());
}

}
