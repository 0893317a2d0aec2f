#pragma once

// Makes this folder's classes known by name.
void RegisterSave();
