# The meta-object compiler's step does not notice that a header is new; a configuration, which every new file brings,
# makes it look again.
function(look_at_new_headers target)
    file(REMOVE ${CMAKE_CURRENT_BINARY_DIR}/${target}_autogen/timestamp)
endfunction()

# add_room(NAME [FOLDER folder] LINKS target...)
# One room of src/ as one library: all its sources and views, found by themselves. Its include folder holds only a
# link to the room, so that other rooms see it exactly when they link to it. A room in a deeper folder, such as
# pages/quiz, is named pages_quiz, and its views are the module learningtools.pages.quiz.
function(add_room name)
    cmake_parse_arguments(ROOM "" "FOLDER" "LINKS" ${ARGN})
    if(NOT ROOM_FOLDER)
        set(ROOM_FOLDER ${name})
    endif()
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${ROOM_FOLDER}/*.cpp ${ROOM_FOLDER}/*.h)
    file(GLOB_RECURSE views CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${ROOM_FOLDER}/*.qml)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")

    add_library(${name} SHARED ${sources})
    target_link_libraries(${name} PUBLIC ${ROOM_LINKS})
    look_at_new_headers(${name})
    set(include ${CMAKE_BINARY_DIR}/include/${name})
    get_filename_component(parent ${include}/${ROOM_FOLDER} DIRECTORY)
    file(MAKE_DIRECTORY ${parent})
    file(CREATE_LINK ${CMAKE_CURRENT_SOURCE_DIR}/${ROOM_FOLDER} ${include}/${ROOM_FOLDER} SYMBOLIC)
    target_include_directories(${name} PUBLIC ${include})

    # the lists of pictures that the room shows, see downloads/PictureList.h
    file(GLOB_RECURSE pictures CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${ROOM_FOLDER}/*.pictures)
    if(pictures)
        qt_add_resources(${name} ${name}_pictures PREFIX /pictures FILES ${pictures})
    endif()

    if(views)
        foreach(view ${views})
            get_filename_component(file ${view} NAME)
            set_source_files_properties(${view} PROPERTIES QT_RESOURCE_ALIAS ${file})
        endforeach()
        string(REPLACE / . module learningtools/${ROOM_FOLDER})
        qt_add_qml_module(${name} URI ${module} VERSION 1.0 NO_PLUGIN RESOURCE_PREFIX /qt/qml
            DEPENDENCIES QtQuick IMPORT_PATH ${CMAKE_BINARY_DIR}/qml
            OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/qml/learningtools/${ROOM_FOLDER} QML_FILES ${views})
        # it would let the room see every other one
        get_target_property(folders ${name} INCLUDE_DIRECTORIES)
        list(FILTER folders EXCLUDE REGEX "^(\\$<BUILD_INTERFACE:)?${CMAKE_CURRENT_SOURCE_DIR}>?$")
        set_target_properties(${name} PROPERTIES INCLUDE_DIRECTORIES "${folders}")
        # what registers the C++ types that views know includes their headers by bare names
        set(folders ${sources})
        list(TRANSFORM folders REPLACE "/[^/]*$" "")
        list(REMOVE_DUPLICATES folders)
        set_source_files_properties(${CMAKE_CURRENT_BINARY_DIR}/${name}_qmltyperegistrations.cpp
            PROPERTIES INCLUDE_DIRECTORIES "${folders}")
    endif()
endfunction()
