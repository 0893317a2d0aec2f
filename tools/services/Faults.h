#pragma once
// What goes wrong on request, so that a developer and the tests can see how the game takes it.
// Changed over HTTP while the service runs: /control?configurations=garbage&files=cut&time=+3600

#include <atomic>
#include <string>

struct Faults {
    enum class Configurations {
        None,
        Status,    // HTTP 500
        Garbage,   // no JSON
        Signature, // signed with something else
        Typo,      // well signed, with a number that is none
        Unanswered // the keys are left out
    };
    enum class Files {
        None,
        NoHeader, // no "Last-Modified"
        Silent,   // no answer until the fault is another one
        Cut,      // the transfer breaks off
        Missing   // HTTP 404
    };
    enum class Time { None, Silent, Garbage };

    std::atomic<Configurations> configurations = Configurations::None;
    std::atomic<Files> files = Files::None;
    std::atomic<Time> time = Time::None;
    std::atomic<int64_t> timeOffset = 0; // seconds
};
