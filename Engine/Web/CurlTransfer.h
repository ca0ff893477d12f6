#pragma once

#include <curl/curl.h>

#include <array>
#include <fstream>

#include "Engine/Web/TransferState.h"

namespace Nimb::Engine {

// One transfer as the web thread sees it.
class CurlTransfer {
public:
    CurlTransfer(CURLM* multi, std::shared_ptr<TransferState> state);
    ~CurlTransfer();
    CurlTransfer(const CurlTransfer&) = delete;
    CurlTransfer& operator=(const CurlTransfer&) = delete;

    CURL* Handle() const { return _easy; }
    // False for a request that could not be sent.
    bool IsRunning() const { return _answer.Error.empty(); }
    bool IsDropped() const { return _state->IsDropped; }
    // Hands the answer to the main thread.
    void End(CURLcode code);

private:
    void Prepare();
    void SetMethod();
    void SetHeaders();
    void AddHeader(const std::string& name, const std::string& value);
    bool HasFailed() const { return _answer.Status >= 400; }

    static std::size_t OnHeader(const char* text, std::size_t size, std::size_t count, void* transfer);
    static std::size_t OnBody(const char* bytes, std::size_t size, std::size_t count, void* transfer);
    void ReadHeader(std::string_view line);
    bool ReadBody(std::string_view bytes);
    bool Save(std::string_view bytes);
    void KeepFile();
    std::string DescribeFailure(CURLcode code) const;

    CURLM* _multi;
    CURL* _easy;
    curl_slist* _headers = nullptr;
    std::shared_ptr<TransferState> _state;
    const WebRequest& _request;
    std::array<char, CURL_ERROR_SIZE> _curlError{};
    WebAnswer _answer;
    // Grows beside the file that it will replace.
    std::filesystem::path _part;
    std::ofstream _file;
};

}
