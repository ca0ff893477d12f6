/*
 * Drives all curl transfers from one thread. Other threads only put states into _new under the
 * lock and wake the loop; _running belongs to the loop until it is joined. Each round starts what
 * is new, removes what was dropped, lets curl work, ends what is complete and then sleeps until
 * there is traffic or a wake-up.
 */
#include "Engine/Web/WebThread.h"

#include <curl/curl.h>

#include <algorithm>

#include "Engine/Tasks/Await.h"
#include "Engine/Web/CurlTransfer.h"

namespace Nimb::Engine {

std::shared_ptr<WebThread> WebThread::Instance() {
    static const auto instance = [] {
        // The queue of the main thread is made first, so that it is still there for the last answer.
        RunOnMainThread([] {});
        return std::make_shared<WebThread>();
    }();
    return instance;
}

WebThread::WebThread() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    _multi = curl_multi_init();
    curl_multi_setopt(_multi, CURLMOPT_MAX_HOST_CONNECTIONS, 8L);
    // Started last, since Run uses _multi at once.
    _thread = std::thread([this] { Run(); });
}

// The order matters: the loop must have ended before _running is touched, and the transfers must
// be gone before the multi handle that they use.
WebThread::~WebThread() {
    {
        const std::lock_guard lock(_mutex);
        _isStopping = true;
    }
    Wake();
    _thread.join();
    _running.clear();
    curl_multi_cleanup(_multi);
}

void WebThread::Add(std::shared_ptr<TransferState> state) {
    {
        const std::lock_guard lock(_mutex);
        _new.push_back(std::move(state));
    }
    Wake();
}

// curl allows this call from any thread while another one polls.
void WebThread::Wake() { curl_multi_wakeup(_multi); }

void WebThread::Run() {
    while (TakeNew()) {
        EndDropped();
        int running = 0;
        curl_multi_perform(_multi, &running);
        EndCompleted();
        // A wake-up that comes before the poll makes it return at once, so nothing added in
        // between has to wait out the second.
        curl_multi_poll(_multi, nullptr, 0, 1000, nullptr);
    }
}

bool WebThread::TakeNew() {
    std::vector<std::shared_ptr<TransferState>> taken;
    {
        const std::lock_guard lock(_mutex);
        if (_isStopping) return false;
        // Takes the whole list under the lock and starts it outside, so that Add is not held up
        // meanwhile.
        taken.swap(_new);
    }
    for (auto& state : taken) Start(std::move(state));
    return true;
}

void WebThread::Start(std::shared_ptr<TransferState> state) {
    auto transfer = std::make_unique<CurlTransfer>(_multi, std::move(state));
    // curl will never report a transfer that did not get going, so it is ended here and not kept.
    if (!transfer->IsRunning()) return transfer->End(CURLE_OK);
    _running.push_back(std::move(transfer));
}

void WebThread::EndDropped() {
    // Removed without End, because the owner has already cancelled the task.
    std::erase_if(_running, [](const auto& transfer) { return transfer->IsDropped(); });
}

void WebThread::EndCompleted() {
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(_multi, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        // The result is used unchecked, so each handle in _multi must belong to an entry of
        // _running. The message is read before the erase, as it does not outlive its handle.
        const auto ended = std::ranges::find_if(
            _running, [&](const auto& transfer) { return transfer->Handle() == message->easy_handle; });
        (*ended)->End(message->data.result);
        _running.erase(ended);
    }
}

}
