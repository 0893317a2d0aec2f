#pragma once
// What GLib hands out, freed at the end of its scope.

#include <glib-object.h>
#include <memory>
#include <string>

template <auto Free>
struct FreeWith {
    void operator()(auto* thing) const { Free(thing); }
};
template <class T, auto Free = g_object_unref>
using Owned = std::unique_ptr<T, FreeWith<Free>>;

inline std::string TakeText(char* text) {
    const Owned<char, g_free> owned(text);
    return text ? text : "";
}
